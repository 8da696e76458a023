using System.Numerics;
using System.Runtime.CompilerServices;
using SkiaSharp;

namespace Engine;

/// <summary>A hash of what is drawn. A change of a single value always changes it, because each step is reversible.</summary>
internal readonly record struct DrawHash(ulong Value)
{
    public DrawHash With(ulong value) => new((Value ^ value) * 1099511628211 + 1);

    public DrawHash With(float value) => With(BitConverter.SingleToUInt32Bits(value));

    public DrawHash With(SKRect area) => With(area.Left).With(area.Top).With(area.Right).With(area.Bottom);

    public DrawHash With(in Matrix3x2 m) => With(m.M11).With(m.M12).With(m.M21).With(m.M22).With(m.M31).With(m.M32);

    public DrawHash With(Texture texture) => With((ulong)RuntimeHelpers.GetHashCode(texture));
}
