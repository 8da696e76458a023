using Engine;

namespace LanternBeat.Ui;

/// <summary>Is only seen where a text to its left ends before it: titles are longer in some languages.</summary>
public sealed class BesideText : Component
{
    public Text text;

    /// <summary>Pixels at its left side that are empty.</summary>
    public float inset;

    protected override void OnAfterUpdate()
    {
        var room = text.Object;
        float end = room.LocalPosition.X - room.Size.X / 2 + MathF.Min(room.Size.X, text.Measure(0).X);
        Object.Alpha = end < Object.LocalPosition.X - Object.Size.X / 2 + inset ? 1 : 0;
    }
}
