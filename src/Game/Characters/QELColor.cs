using Engine;

namespace LanternBeat.Characters;

/// <summary>Colour as files store it, with the seconds that the change to it takes.</summary>
public sealed class QELColor
{
    public float r = 1, g = 1, b = 1, a = 1;
    public float time;

    public Colour ToColour() => new(r, g, b, a);
}
