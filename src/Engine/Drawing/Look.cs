using System.Numerics;
using System.Runtime.CompilerServices;
using SkiaSharp;

namespace Engine;

/// <summary>A hash of what is drawn. A change of a single value always changes it, because each step can be undone.</summary>
internal readonly record struct Look(ulong Value)
{
    public Look With(ulong value) => new((Value ^ value) * 1099511628211 + 1);

    public Look With(float value) => With(BitConverter.SingleToUInt32Bits(value));

    public Look With(SKRect area) => With(area.Left).With(area.Top).With(area.Right).With(area.Bottom);

    public Look With(in Matrix3x2 m) => With(m.M11).With(m.M12).With(m.M21).With(m.M22).With(m.M31).With(m.M32);

    public Look With(Texture texture) => With((ulong)RuntimeHelpers.GetHashCode(texture));
}
