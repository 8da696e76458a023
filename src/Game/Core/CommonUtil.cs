using System.Globalization;

namespace LanternBeat.Core;

public static class CommonUtil
{
    /// <summary>The member by its name, whatever the case, or by its number.</summary>
    public static T ParseEnum<T>(string? text, T defaultValue) where T : struct, Enum =>
        !string.IsNullOrEmpty(text) && Enum.TryParse(text, ignoreCase: true, out T value) ? value : defaultValue;

    /// <summary>A number as stages, charts and settings write them; null if it is none.</summary>
    public static float? ParseNumber(string? text) =>
        float.TryParse(text, CultureInfo.InvariantCulture, out float number) && float.IsFinite(number) ? number : null;
}
