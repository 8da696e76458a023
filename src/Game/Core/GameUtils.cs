using System.Text.Encodings.Web;
using System.Text.Json;
using Engine;

namespace LanternBeat.Core;

/// <summary>Texts and values that many screens need.</summary>
public static partial class GameUtils
{
    private static readonly JsonSerializerOptions Json = new()
    {
        WriteIndented = true,
        IncludeFields = true,
        IgnoreReadOnlyProperties = true,   // they are computed
        Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping,   // nothing of this is put into web pages
    };

    /// <summary>1st, 2nd, 3rd, 11th, 21st.</summary>
    public static string ToOrdinal(int number)
    {
        if (number <= 0)
            throw new ArgumentOutOfRangeException(nameof(number), $"number {number} is invalid order");
        string ending = (number % 100 is >= 11 and <= 13 ? 0 : number % 10) switch { 1 => "st", 2 => "nd", 3 => "rd", _ => "th" };
        return $"{number}{ending}";
    }

    /// <summary>The public fields and settable properties as indented JSON.</summary>
    public static string ToPrettyJson(object? data) => JsonSerializer.Serialize(data, Json);

    /// <summary>Null for an empty text, and for one that nobody can read.</summary>
    /// <param name="json">What <see cref="ToPrettyJson"/> has written, or somebody else.</param>
    /// <param name="origin">Is named in the log if it can't be read.</param>
    public static T? FromJson<T>(string json, string origin) where T : class
    {
        if (json.Length == 0)
            return null;
        try
        {
            return JsonSerializer.Deserialize<T>(json, Json);
        }
        catch (JsonException e)
        {
            Log.Warning($"{origin} can't be read: {e.Message}");
            return null;
        }
    }

    public static bool Compare(ComparisonKind kind, int a, int b) => Matches(kind, a.CompareTo(b));

    public static bool Compare(ComparisonKind kind, float a, float b) => Matches(kind, a.CompareTo(b));

    /// <param name="kind">How two numbers compare.</param>
    /// <param name="colour">For text with colour tags; without one the bare sign.</param>
    public static string ComparisonSymbol(ComparisonKind kind, string? colour = null)
    {
        string symbol = kind switch { ComparisonKind.LESS_THAN => "<", ComparisonKind.MORE_THAN => ">", _ => "=" };
        return string.IsNullOrEmpty(colour) ? symbol : $"<color={colour}>{symbol}</color>";
    }

    /// <param name="kind">How two values compare.</param>
    /// <param name="order">Of the first to the second, as their <c>CompareTo</c> has it.</param>
    public static bool Matches(ComparisonKind kind, int order) => kind switch
    {
        ComparisonKind.MORE_THAN => order > 0,
        ComparisonKind.LESS_THAN => order < 0,
        _ => order == 0,
    };
}
