using Engine;
using LanternBeat.Chart;

namespace LanternBeat.Gameplay;

/// <summary>Acts when another detector of its kind begins to overlap it.</summary>
public abstract class OverlapDetector : Component
{
    public BoxCollider boxCollider;
    public List<DoTrigger> triggers = [];
    public string myID = "";

    /// <summary>Of the detectors it reacts to.</summary>
    public List<string> otherIDs = [];

    /// <summary>Those that overlap it now.</summary>
    public List<OverlapDetector> otherColliders { get; } = [];

    public void FireTriggers()
    {
        for (int i = 0; i < triggers.Count; i++)
            triggers[i].Alive()?.Trigger();
    }

    /// <summary>Once each time they meet.</summary>
    internal void Meet(OverlapDetector other)
    {
        if (!boxCollider.Bounds.Overlaps(other.boxCollider.Bounds))
        {
            otherColliders.Remove(other);
        }
        else if (!otherColliders.Contains(other))
        {
            otherColliders.Add(other);
            FireTriggers();
        }
    }

    protected override void OnEnable() => UIColliderDetectorManager.Instance.RegistorDetector(this);

    protected override void OnDisable()
    {
        otherColliders.Clear();
        UIColliderDetectorManager.Instance?.UnRegistorDetector(this);
    }
}
