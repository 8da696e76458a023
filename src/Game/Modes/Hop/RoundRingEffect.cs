using System.Numerics;
using Engine;
using LanternBeat.Ui;

namespace Plinkrow;

/// <summary>Widens, fades and is gone: rings, sparks and splashes.</summary>
public sealed class RoundRingEffect : PoolItemComponent
{
    /// <summary>Seconds.</summary>
    public float time = 0.5f;

    // Times its size.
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
