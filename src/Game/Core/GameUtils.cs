using System.Text.Encodings.Web;
using System.Text.Json;
using System.Text.Json.Nodes;
using Engine;

namespace LanternBeat.Core;

/// <summary>Small helpers that many screens need.</summary>
public static partial class GameUtils
{
    private static readonly JsonSerializerOptions Json = new()
    {
        WriteIndented = true,
        IncludeFields = true,
        IgnoreReadOnlyProperties = true,   // they are computed from others
        Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping,   // nothing of this is put into web pages
    };

    private static readonly JsonDocumentOptions Strict = new() { AllowDuplicateProperties = false };

    /// <summary>Writes a number as 1st, 2nd, 3rd, 11th, 21st.</summary>
    public static string ToOrdinal(int number)
    {
        if (number <= 0)
            throw new ArgumentOutOfRangeException(nameof(number), $"number {number} is invalid order");
        string ending = (number % 100 is >= 11 and <= 13 ? 0 : number % 10) switch { 1 => "st", 2 => "nd", 3 => "rd", _ => "th" };
        return $"{number}{ending}";
    }

    /// <summary>Writes the public fields and settable properties as indented JSON.</summary>
    public static string ToPrettyJson(object? data) => JsonSerializer.Serialize(data, Json);

    /// <summary>Returns null if the text is empty or can't be read.</summary>
    /// <param name="origin">Named in the log if the text can't be read.</param>
    public static T? FromJson<T>(string json, string origin) where T : class
    {
        if (json.Length == 0)
            return null;
        try
        {
            var read = JsonNode.Parse(json, documentOptions: Strict);
            LeaveOutUnusable(read);
            return read.Deserialize<T>(Json);
        }
        catch (Exception e) when (e is JsonException or InvalidOperationException)   // the second one if an escape such as \ud800 is no letter
        {
            Log.Warning($"{origin} can't be read: {e.Message}");
            return null;
        }
    }

    public static bool Compare(ComparisonKind kind, int a, int b) => Matches(kind, a.CompareTo(b));

    public static bool Compare(ComparisonKind kind, float a, float b) => Matches(kind, a.CompareTo(b));

    /// <param name="order">What <c>CompareTo</c> returns for the first and the second value.</param>
    public static bool Matches(ComparisonKind kind, int order) => kind switch
    {
        ComparisonKind.MORE_THAN => order > 0,
        ComparisonKind.LESS_THAN => order < 0,
        _ => order == 0,
    };

    /// <summary>
    /// Removes null values, and numbers that are too large. Other programs write null for fields without a value, but the game's records
    /// don't expect it.
    /// </summary>
    private static void LeaveOutUnusable(JsonNode? node)
    {
        if (node is JsonObject fields)
        {
            foreach (string name in fields.Where(static field => !IsUsable(field.Value)).Select(static field => field.Key).ToList())
                fields.Remove(name);
            foreach (var (_, value) in fields)
                LeaveOutUnusable(value);
        }
        else if (node is JsonArray items)
        {
            items.RemoveAll(static item => !IsUsable(item));
            foreach (var item in items)
                LeaveOutUnusable(item);
        }
    }

    private static bool IsUsable(JsonNode? node) => node is not null && !(node is JsonValue value && value.TryGetValue(out float number) && float.IsInfinity(number));
}
