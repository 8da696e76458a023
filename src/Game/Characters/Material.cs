using Engine;

namespace LanternBeat.Characters;

/// <summary>How somebody is coloured on top of his own colours.</summary>
/// <param name="Name">For the log.</param>
/// <param name="Shader">Materials of one shader count as the same look.</param>
/// <param name="Colour">Multiplies what is drawn.</param>
/// <param name="Strength">Of the colour; 0 leaves things as they are.</param>
public sealed record Material(string Name, string Shader, Colour Colour, float Strength = 1)
{
    public static readonly Material Plain = new("Plain", "Plain", Colour.White);

    public Colour Tint => Colour.Lerp(Colour.White, Colour, Strength);
}
