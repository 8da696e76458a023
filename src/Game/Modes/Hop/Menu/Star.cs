using Engine;

namespace Plinkrow;

/// <summary>Collected by what has the tag Player; a sensor on the same object tells of it.</summary>
public sealed class Star : Component
{
    private const float EffectSeconds = 3;

    public SceneObject? collectedEffect;

    protected override void OnStart() => Object.Need<Sensor>().onEnter.Add(_ => Collect());

    private void Collect()
    {
        if (collectedEffect?.Clone(Object.Parent) is { } effect)
        {
            (effect.Position, effect.LocalRotation.X) = (Object.Position, -90);
            effect.DestroyAfter(EffectSeconds);
        }

        Object.Destroy();
    }
}
