using System.Numerics;

namespace Engine;

/// <summary>Shows how far the view that contains it is scrolled up or down. A finger or the mouse can drag the thumb.</summary>
public sealed class ScrollBar : Widget
{
    private const float Shortest = 60;   // length of the thumb, in pixels

    public SceneObject thumb;

    private ScrollView view;

    // From the upper end of the thumb to the finger, in pixels.
    private float grabbed;

    protected internal override bool TakesFocus => false;

    private float Room => Object.Size.Y - thumb.Size.Y;

    protected internal override bool Drags(Vector2 direction) => true;

    protected internal override void OnPress(in Touch touch)
    {
        grabbed = Along(touch) - view.Share * Room;
        if (grabbed < 0 || grabbed > thumb.Size.Y)
            grabbed = thumb.Size.Y / 2;   // beside the thumb, which comes to the finger
        Follow(touch);
    }

    protected internal override void OnDrag(in Touch touch, bool isInside) => Follow(touch);

    protected override void OnCreate()
    {
        view = Object.FindAbove<ScrollView>()!;
        Enabled = view is not null;
    }

    protected override void OnAfterUpdate()
    {
        float length = Object.Size.Y, seen = view.Object.Size.Y / MathF.Max(1, view.content.Size.Y);
        Object.Alpha = seen < 1 ? 1 : 0;
        float size = MathF.Max(Shortest, length * MathF.Min(1, seen));
        float top = (length - size) * Math.Clamp(view.Share, 0, 1);
        thumb.Box.IsPlacedByWidget = true;
        Scenes.Runner.Layout.Put(thumb, new(0, (length - size) / 2 - top), new(Object.Size.X, size));
    }

    private void Follow(in Touch touch)
    {
        if (Room > 0)
            view.Share = (Along(touch) - grabbed) / Room;
    }

    private float Along(in Touch touch) => Object.Size.Y / 2 - Object.ToLocal(new(touch.Position, Object.Position.Z)).Y;
}
