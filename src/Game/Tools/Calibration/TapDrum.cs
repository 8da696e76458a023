using Engine;

namespace LanternBeat.Tools;

/// <summary>Answers the moment at which it is struck, by a finger or the blank, and not the frame that follows.</summary>
public sealed class TapDrum : Widget
{
    /// <summary>Gets the moment, as a <see cref="Touch"/> has it.</summary>
    public SceneEvent<double> onStrike = new();

    public Image face;
    public Picture pressed;

    /// <summary>Seen for a moment with every strike.</summary>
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
