using Engine;
using LanternBeat.Ui;

namespace LanternBeat.Gameplay;

/// <summary>Fires triggers when another detector of the same type starts to overlap it.</summary>
public abstract class OverlapDetector : Component
{
    public BoxCollider boxCollider;
    public List<DoTrigger> triggers = [];
    public string myID = "";

    /// <summary>Ids of the detectors that it reacts to.</summary>
    public List<string> otherIDs = [];

    /// <summary>Detectors that overlap it now.</summary>
    public List<OverlapDetector> otherColliders { get; } = [];

    public void FireTriggers()
    {
        for (int i = 0; i < triggers.Count; i++)
            triggers[i].Alive()?.Trigger();
    }

    /// <summary>Checks another detector, and fires the triggers once when an overlap starts.</summary>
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
