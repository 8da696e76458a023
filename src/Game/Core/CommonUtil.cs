using System.Globalization;

namespace LanternBeat.Core;

public static class CommonUtil
{
    /// <summary>Reads an enum member by its name, in any case, or by its number.</summary>
    public static T ParseEnum<T>(string? text, T defaultValue) where T : struct, Enum =>
        !string.IsNullOrEmpty(text) && Enum.TryParse(text, ignoreCase: true, out T value) ? value : defaultValue;

    /// <summary>Reads a number as it is written in stages, charts and settings. Returns null if the text isn't a number.</summary>
    public static float? ParseNumber(string? text) =>
        float.TryParse(text, CultureInfo.InvariantCulture, out float number) && float.IsFinite(number) ? number : null;
}
