using System.Globalization;
using System.Numerics;

namespace LanternBeat.Characters.Animate;

/// <summary>Colour effect of a placed symbol, with the values of the animation file.</summary>
public sealed record Colour(ColourMode Mode)
{
    /// <summary>Colour such as <c>#ffcc00</c>.</summary>
    public string TintColor { get; init; } = "";
    public float TintMultiplier { get; init; }
    public Vector4 Multiplier { get; init; }

    /// <summary>Added to each channel, in steps of 1/255.</summary>
    public Vector4 Offset { get; init; }

    /// <summary>From -1 (black) to 1 (white); 0 changes nothing.</summary>
    public float Brightness { get; init; }

    public ColourTransform ToTransform() => Mode switch
    {
        ColourMode.Alpha => new(Vector4.One with { W = Multiplier.W }, Vector4.Zero),
        ColourMode.Advanced => new(Multiplier, Offset / 255),
        ColourMode.Tint => new(Opaque(1 - TintMultiplier), new Vector4(Part(1), Part(3), Part(5), 0) * TintMultiplier),
        ColourMode.Brightness when Brightness < 0 => new(Opaque(1 + Brightness), Vector4.Zero),
        ColourMode.Brightness => new(Opaque(1 - Brightness), Opaque(Brightness) with { W = 0 }),
        _ => default,
    };

    private static Vector4 Opaque(float light) => new(light, light, light, 1);

    private float Part(int at) =>
        TintColor.Length > at + 1 && byte.TryParse(TintColor.AsSpan(at, 2), NumberStyles.HexNumber, CultureInfo.InvariantCulture, out byte part) ? part / 255f : 0;
}

public enum ColourMode
{
    Unknown,
    Alpha,
    Advanced,
    Tint,
    Brightness,
}

/// <summary>Changes each colour channel to source × multiplier + offset.</summary>
public readonly record struct ColourTransform(Vector4 Multiplier, Vector4 Offset)
{
    public static readonly ColourTransform Identity = new(Vector4.One, Vector4.Zero);

    /// <summary>Applies a node's own colours first, then those of the symbol around it.</summary>
    public static ColourTransform BlendColor(ColourTransform own, ColourTransform enclosing) =>
        new(enclosing.Multiplier * own.Multiplier, enclosing.Multiplier * own.Offset + enclosing.Offset);
}
