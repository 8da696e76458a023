using System.Numerics;

namespace Engine;

/// <summary>
/// Animates a button or switch that shrinks under a finger and springs back, a little beyond its size.
/// Other changes of its scale go on at the same time.
/// </summary>
internal sealed class Pressing(Widget widget, Action<float>? onMoved = null)
{
    private const float DownSeconds = 0.08f;
    private const float UpSeconds = 0.18f;
    private const float Shrink = 0.06f;
    private const float MaxPixels = 18;   // in wide rows, the ends would otherwise move too far
    private const float Overshoot = 5;     // enlarges the overshoot of the easing, which would be too small to see

    private Tween moving;
    private float from, to;
    private Vector3 rest, written;

    /// <summary>1 while fully pressed, 0 at rest, below 0 while it springs back.</summary>
    public float Depth { get; private set; }

    public void Press() => Move(1, DownSeconds, Ease.OutQuad);

    public void Release() => Move(0, UpSeconds, Ease.OutBack);

    /// <summary>Called while the finger moves, on the widget or off it.</summary>
    public void Follow(bool isInside)
    {
        if (isInside != (to > 0))
            Move(isInside ? 1 : 0, DownSeconds, Ease.OutQuad);
    }

    /// <summary>Shows a press by a key: down at once, then up.</summary>
    public void PressAndRelease()
    {
        if (Depth <= 0)
            Depth = 1;
        Release();
    }

    public void Rest()
    {
        moving.Stop();
        if (Depth != 0)
            Show(0);
    }

    private void Move(float target, float seconds, Ease ease)
    {
        (from, to) = (Depth, target);
        moving.Stop();
        moving = widget.Tween(seconds, ease, (_, share) => Show(float.Lerp(from, to, share))).RealTime();
    }

    private void Show(float depth)
    {
        Depth = depth;
        var o = widget.Object;
        if (o.LocalScale != written)
            rest = o.LocalScale;
        float shrink = Math.Min(Shrink, MaxPixels / Math.Max(1, o.Size.X)) * (depth < 0 ? Overshoot : 1);
        o.LocalScale = written = depth == 0 ? rest : rest * new Vector3(1 - shrink * depth, 1 - shrink * depth, 1);
        onMoved?.Invoke(depth);
    }
}
