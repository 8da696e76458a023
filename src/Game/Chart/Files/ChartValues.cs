using System.Globalization;
using System.Text.Json;

namespace LanternBeat.Chart;

/// <summary>Reads values of chart files. Many programs write such files, so the same value comes in different forms.</summary>
internal static class ChartValues
{
    /// <summary>Returns the member, or an undefined element if it is missing or null.</summary>
    public static JsonElement Get(this JsonElement element, string key) =>
        element.TryGetProperty(key, out var value) && value.ValueKind != JsonValueKind.Null ? value : default;

    /// <summary>Returns the element, or an undefined one if it is null or beyond the end.</summary>
    public static JsonElement At(this JsonElement array, int index) =>
        index < array.GetArrayLength() && array[index] is { ValueKind: not JsonValueKind.Null } value ? value : default;

    /// <summary>Returns the items of a list. A missing list counts as empty; any other value throws.</summary>
    public static JsonElement.ArrayEnumerator Items(this JsonElement element, string key) =>
        element.Get(key) is { ValueKind: not JsonValueKind.Undefined } list ? list.EnumerateArray() : default;

    /// <summary>Returns a number, even if it is written as text; 0 for everything else.</summary>
    public static double ToNumber(this JsonElement value)
    {
        double number = 0;
        bool isNumber = value.ValueKind switch
        {
            JsonValueKind.Number => value.TryGetDouble(out number),
            JsonValueKind.String => double.TryParse(value.GetString(), NumberStyles.Float, CultureInfo.InvariantCulture, out number),
            _ => false,
        };
        return isNumber && double.IsFinite(number) ? number : 0;
    }

    public static int ToInt(this JsonElement value) => (int)value.ToNumber();

    public static float ToFloat(this JsonElement value) => (float)value.ToNumber();

    /// <summary>Returns false for null, false, "false" and empty text, and true for everything else.</summary>
    public static bool ToFlag(this JsonElement value) => value.ValueKind switch
    {
        JsonValueKind.Undefined or JsonValueKind.Null or JsonValueKind.False => false,
        JsonValueKind.String => value.GetString()!.Trim() is { Length: > 0 } text && !text.Equals("false", StringComparison.OrdinalIgnoreCase),
        _ => true,
    };

    /// <summary>Returns a value as text, or null if there is none.</summary>
    public static string? ToText(this JsonElement value) => value.ValueKind switch
    {
        JsonValueKind.Undefined or JsonValueKind.Null => null,
        JsonValueKind.String => value.GetString(),
        _ => value.GetRawText(),
    };

    /// <summary>Returns the value as it is written in the file, without its quotes.</summary>
    public static string ToTag(this JsonElement value) =>
        value.ValueKind == JsonValueKind.Undefined || (value.ValueKind == JsonValueKind.String && value.ValueEquals("")) ? "" : value.GetRawText().Replace("\"", "", StringComparison.Ordinal);
}
