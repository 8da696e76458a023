using System.Globalization;
using System.Numerics;

namespace LanternBeat.Characters.Animate;

/// <summary>A colour effect as its file has it.</summary>
public sealed record Colour(ColourMode Mode)
{
    /// <summary>A number sign and six hexadecimal digits.</summary>
    public string TintColor { get; init; } = "";
    public float TintMultiplier { get; init; }
    public Vector4 Multiplier { get; init; }

    /// <summary>In steps of 1/255.</summary>
    public Vector4 Offset { get; init; }

    /// <summary>Below 0 darkens, above brightens.</summary>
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

/// <summary>What is shown of each channel: source × multiplier + offset.</summary>
public readonly record struct ColourTransform(Vector4 Multiplier, Vector4 Offset)
{
    public static readonly ColourTransform Identity = new(Vector4.One, Vector4.Zero);

    /// <summary>The own colours first, then those of what is around.</summary>
    public static ColourTransform BlendColor(ColourTransform own, ColourTransform enclosing) =>
        new(enclosing.Multiplier * own.Multiplier, enclosing.Multiplier * own.Offset + enclosing.Offset);
}
