using System.Numerics;
using Engine;

namespace LanternBeat.Ui;

/// <summary>A joystick on the screen: the finger pushes a knob, which springs back when it is released.</summary>
[ForStages]
public sealed class Joystick : Widget
{
    public SceneObject? knob;

    /// <summary>X points right and Y up. The length is 0 in the middle and at most 1.</summary>
    public Vector2 Direction { get; private set; }

    protected override bool TakesFocus => false;

    protected override bool Drags(Vector2 direction) => true;

    protected override void OnPress(in Touch touch) => Push(touch);

    protected override void OnDrag(in Touch touch, bool isInside) => Push(touch);

    protected override void OnRelease(in Touch touch, bool isInside) => Point(Vector2.Zero);

    protected override void OnCancel() => Point(Vector2.Zero);

    private void Push(in Touch touch)
    {
        var way = Object.ToLocal(new(touch.Position, Object.Position.Z)) / (Object.Size.X / 2);
        float length = MathF.Sqrt(way.X * way.X + way.Y * way.Y);
        Point(new Vector2(way.X, way.Y) / Math.Max(1, length));
    }

    internal void Point(Vector2 way)
    {
        Direction = way;
        if (knob is not null)
            knob.Shift = way * Object.Size.X / 2;
    }
}
