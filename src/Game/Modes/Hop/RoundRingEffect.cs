using System.Numerics;
using Engine;
using LanternBeat.Ui;

namespace Plinkrow;

/// <summary>An effect that grows, fades and goes back to its pool: a ring, sparks or a splash.</summary>
public sealed class RoundRingEffect : PoolItemComponent
{
    /// <summary>Duration in seconds.</summary>
    public float time = 0.5f;

    // Scale at the start and at the end.
    public float from = 0.4f;
    public float to = 2.5f;

    private float elapsed;

    public void Init(Vector3 place, Colour colour)
    {
        (Object.LocalPosition, Object.Tint, elapsed) = (place, colour, 0);
        Show();
    }

    protected override void OnUpdate()
    {
        elapsed += Time.Delta;
        if (elapsed < time)
            Show();
        else
            pool!.Release(Object, active: false);
    }

    private void Show()
    {
        float share = elapsed / time, size = float.Lerp(from, to, 1 - (1 - share) * (1 - share));
        (Object.LocalScale, Object.Alpha) = (new(size), 1 - share * share);
    }
}
