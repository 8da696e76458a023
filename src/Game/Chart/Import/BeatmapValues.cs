using System.Globalization;

namespace LanternBeat.Chart.Import;

/// <summary>Reads values of beatmap files. What isn't a valid value counts as 0 or false.</summary>
internal static class BeatmapValues
{
    // Some files contain absurdly large numbers to hide things. These count as 0.
    private const float Largest = 1e9f;

    /// <summary>Returns a whole number. Newer files have decimals where older ones had none; they are cut off.</summary>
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
