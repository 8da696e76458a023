using Engine;

namespace LanternBeat.Ui;

/// <summary>Ends its object after a while.</summary>
[ForStages]
public sealed class ECdestroyMe : Component
{
    /// <summary>Seconds.</summary>
    public float deathtimer = 10;

    private float elapsed;

    protected override void OnUpdate()
    {
        elapsed += Time.Delta;
        if (deathtimer <= elapsed)
            Object.Destroy();
    }
}
