using Engine;

namespace LanternBeat.Ui;

/// <summary>Hides its object if the text to its left reaches it: titles are longer in some languages.</summary>
public sealed class BesideText : Component
{
    public Text text;

    /// <summary>Width in pixels of the empty space at the left of this object.</summary>
    public float inset;

    protected override void OnAfterUpdate()
    {
        var room = text.Object;
        float end = room.LocalPosition.X - room.Size.X / 2 + MathF.Min(room.Size.X, text.Measure(0).X);
        Object.Alpha = end < Object.LocalPosition.X - Object.Size.X / 2 + inset ? 1 : 0;
    }
}
