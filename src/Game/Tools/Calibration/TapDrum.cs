using Engine;

namespace LanternBeat.Tools;

/// <summary>A drum that reports exactly when it was hit by a finger or the space key, and not when the next frame came.</summary>
public sealed class TapDrum : Widget
{
    /// <summary>Raised with the time of the hit, as in <see cref="Touch.Time"/>.</summary>
    public SceneEvent<double> onStrike = new();

    public Image face;
    public Picture pressed;

    /// <summary>Shown for a moment with every hit.</summary>
    public SceneObject waves;

    private Picture? rest;

    protected override bool TakesFocus => false;

    protected override bool IsPlayed => true;

    protected override void OnCreate() => rest = face.picture;

    protected override void OnUpdate() => Input.SetLane(Key.Space, new(Object.Position.X, Object.Position.Y));

    protected override void OnDisable()
    {
        Input.ClearLane(Key.Space);
        face.picture = rest;
    }

    protected override void OnPress(in Touch touch)
    {
        face.picture = pressed;
        waves.Alpha = 0.7f;
        waves.FadeTo(0, 0.4f).RealTime();
        onStrike.Invoke(touch.Time);
    }

    protected override void OnRelease(in Touch touch, bool isInside) => face.picture = rest;

    protected override void OnCancel() => face.picture = rest;
}
