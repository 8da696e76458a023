using System.Buffers;
using System.Globalization;
using System.Numerics;
using System.Runtime.InteropServices;
using System.Text;
using System.Text.Encodings.Web;
using System.Text.Json;

namespace Engine;

/// <summary>Preferences as JSON: a check sum, then the values. Who edits a file by hand leaves the sum out.</summary>
internal static class PreferenceText
{
    // Of one line in the file, as a rule.
    private const int LineLength = 40;

    private static readonly JsonWriterOptions Readable = new()
    {
        Indented = true,
        Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping,
        SkipValidation = true,
    };

    public static ReadOnlySpan<byte> Write(Dictionary<string, Preference> values)
    {
        var body = new ArrayBufferWriter<byte>(values.Count * LineLength + 64);
        using (var json = new Utf8JsonWriter(body, Readable))
        {
            json.WriteStartObject();
            foreach (var (key, value) in values)
            {
                if (value.Text is { } text)
                    json.WriteString(key, text);
                else if (value.Number == (int)value.Number)
                    json.WriteNumber(key, (int)value.Number);
                else
                    json.WriteNumber(key, (float)value.Number);
            }

            json.WriteEndObject();
        }

        var all = new ArrayBufferWriter<byte>(body.WrittenCount + 64);
        all.Write(Encoding.ASCII.GetBytes($"{{\"sum\": \"{Sum(body.WrittenSpan)}\", \"values\": "));
        all.Write(body.WrittenSpan);
        all.Write("}\n"u8);
        return all.WrittenSpan;
    }

    /// <summary>Throws an <see cref="InvalidDataException"/> if anything in it isn't as it was written.</summary>
    public static Dictionary<string, Preference> Read(ReadOnlySpan<byte> text)
    {
        try
        {
            var json = new Utf8JsonReader(text);
            string? sum = null;
            Dictionary<string, Preference>? values = null;
            json.Read();
            while (json.Read() && json.TokenType == JsonTokenType.PropertyName)
            {
                bool isSum = json.ValueTextEquals("sum"u8);
                json.Read();
                int start = (int)json.TokenStartIndex;
                if (isSum)
                {
                    sum = json.GetString();
                    continue;
                }

                values = ReadValues(ref json, text.Length / LineLength);
                if (sum is not null && sum != Sum(text[start..(int)json.BytesConsumed]))
                    throw new InvalidDataException("The file is damaged.");
            }

            return values ?? throw new InvalidDataException("The file holds no values.");
        }
        catch (Exception e) when (e is JsonException or InvalidOperationException or FormatException)
        {
            throw new InvalidDataException($"The file is damaged: {e.Message}", e);
        }
    }

    private static Dictionary<string, Preference> ReadValues(ref Utf8JsonReader json, int expected)
    {
        var values = new Dictionary<string, Preference>(expected);
        while (json.Read() && json.TokenType == JsonTokenType.PropertyName)
        {
            string key = json.GetString()!;
            json.Read();
            values[key] = json.TokenType == JsonTokenType.String ? new(0, json.GetString()) : new(json.TryGetInt32(out int whole) ? whole : json.GetDouble());
        }

        return values;
    }

    private static string Sum(ReadOnlySpan<byte> text)
    {
        uint sum = uint.MaxValue;
        var words = MemoryMarshal.Cast<byte, ulong>(text);
        foreach (ulong word in words)
            sum = BitOperations.Crc32C(sum, word);
        foreach (byte last in text[(words.Length * sizeof(ulong))..])
            sum = BitOperations.Crc32C(sum, last);
        return sum.ToString("x8", CultureInfo.InvariantCulture);
    }
}
