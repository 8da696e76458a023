using Engine;

namespace LanternBeat.Characters;

/// <summary>A colour as a file, with the seconds that it takes to get there.</summary>
public sealed class QELColor
{
    public float r = 1, g = 1, b = 1, a = 1;
    public float time;

    public Colour ToColour() => new(r, g, b, a);
}
