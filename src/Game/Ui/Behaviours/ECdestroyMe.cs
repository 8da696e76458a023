using Engine;

namespace LanternBeat.Ui;

/// <summary>Destroys its object after a while.</summary>
[ForStages]
public sealed class ECdestroyMe : Component
{
    /// <summary>Lifetime in seconds.</summary>
    public float deathtimer = 10;

    private float elapsed;

    protected override void OnUpdate()
    {
        elapsed += Time.Delta;
        if (deathtimer <= elapsed)
            Object.Destroy();
    }
}
