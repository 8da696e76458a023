using System.Globalization;

namespace LanternBeat.Chart.Import;

/// <summary>Reads values of beatmap files. Nonsense is 0 or false.</summary>
internal static class BeatmapValues
{
    // Some makers hide things behind absurd lengths; nobody means them.
    private const float Largest = 1e9f;

    /// <summary>Newer files have fractions where older ones had whole numbers; they are cut.</summary>
    public static int Int(string text) =>
        double.TryParse(text, NumberStyles.Float, CultureInfo.InvariantCulture, out double number) && double.IsFinite(number) ? (int)number : 0;

    public static float Float(string text) =>
        float.TryParse(text, NumberStyles.Float, CultureInfo.InvariantCulture, out float number) && float.IsFinite(number) ? number : 0;

    public static float Coordinate(string text)
    {
        if (text.Contains("1E+", StringComparison.Ordinal))
            return 1;
        return float.TryParse(text, NumberStyles.Float | NumberStyles.AllowThousands, CultureInfo.InvariantCulture, out float number) && Math.Abs(number) < Largest ? number : 0;
    }

    public static bool Flag(string text) => text.Trim() is "1" || text.Trim().Equals("true", StringComparison.OrdinalIgnoreCase);
}
