using Engine;

namespace LanternBeat.Characters;

/// <summary>Tint that is laid over a figure's own colours.</summary>
/// <param name="Shader">Materials with the same shader count as the same look.</param>
/// <param name="Colour">Multiplied with the colours of the figure.</param>
/// <param name="Strength">Strength of the tint, from 0 (no effect) to 1.</param>
public sealed record Material(string Name, string Shader, Colour Colour, float Strength = 1)
{
    public static readonly Material Plain = new("Plain", "Plain", Colour.White);

    public Colour Tint => Colour.Lerp(Colour.White, Colour, Strength);
}
