using System.Globalization;
using System.Numerics;
using Engine;

namespace LanternBeat.Characters.Animate;

/// <summary>4 × 4 matrix, row by row. The last row holds the position.</summary>
public sealed record Matrix3(float[] Numbers)
{
    public float this[int row, int column] => Numbers[row * 4 + column];

    public string ToText() => string.Join(',', Numbers.Select(static n => n.ToString(CultureInfo.InvariantCulture)));

    /// <summary>
    /// Splits the matrix into position, rotation and scale. Values that aren't finite become
    /// 0, or 1 in the scale, so that the rest can still be used.
    /// </summary>
    public decomposedMat ComputeDecomposedMat()
    {
        Vector4 r0 = Row(0), r1 = Row(1), r2 = Row(2);
        float sx = r0.Length();
        var u0 = r0 / sx;
        var q1 = r1 - Vector4.Dot(r1, u0) * u0;
        float sy = q1.Length();
        var u1 = q1 / sy;
        var q2 = r2 - Vector4.Dot(r2, u0) * u0 - Vector4.Dot(r2, u1) * u1;
        float sz = q2.Length();
        var u2 = q2 / sz;
        return new(
            Checked(new(this[3, 0], this[3, 1], this[3, 2]), 0, "position"),
            Checked(ConvertToEulerAngles(u0, u1, u2), 0, "rotation"),
            Checked(new(sx, sy, sz), 1, "scale"));
    }

    /// <summary>Returns the angles, in radians, of a rotation matrix with these rows.</summary>
    public static Vector3 ConvertToEulerAngles(Vector4 first, Vector4 second, Vector4 third)
    {
        float y = -MathF.Asin(first.Z);
        return float.IsNaN(MathF.Acos(y))
            ? new(MathF.Atan2(second.X, second.Y), y, 0)
            : new(MathF.Atan2(second.Z, third.Z), y, MathF.Atan2(first.Y, first.X));
    }

    private Vector4 Row(int row) => new(this[row, 0], this[row, 1], this[row, 2], this[row, 3]);

    private static Vector3 Checked(Vector3 value, float instead, string what)
    {
        if (float.IsFinite(value.X) && float.IsFinite(value.Y) && float.IsFinite(value.Z))
            return value;
        Log.Error($"Invalid {what} detected. {value}");
        return new(Sound(value.X), Sound(value.Y), Sound(value.Z));

        float Sound(float number) => float.IsFinite(number) ? number : instead;
    }
}

/// <summary>Position in pixels, rotation in radians, and scale.</summary>
public sealed record decomposedMat(Vector3 Position, Vector3 Rotation, Vector3 Scaling);
