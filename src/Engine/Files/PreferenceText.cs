/*
 * Turns a dictionary of preferences into the bytes of a JSON file and back. Write puts the values
 * into a buffer of their own first, so that a checksum over exactly these bytes can stand ahead of
 * them; Read finds the same bytes by the reader's positions and compares. What Read doesn't
 * recognise travels as raw JSON, in the caller's dictionary or in the preference itself, so the
 * next Write must get the dictionary that Read filled.
 */
using System.Buffers;
using System.Globalization;
using System.Numerics;
using System.Runtime.InteropServices;
using System.Text;
using System.Text.Encodings.Web;
using System.Text.Json;

namespace Engine;

/// <summary>
/// Reads and writes preferences as JSON: a checksum, the values, and whatever a later version may have added.
/// Whoever edits a file by hand removes the checksum.
/// </summary>
internal static class PreferenceText
{
    // Typical length of a line in the file, in bytes.
    private const int LineLength = 40;

    private static readonly JsonWriterOptions Readable = new()
    {
        Indented = true,
        Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping,
        SkipValidation = true,
    };

    /// <param name="others">Members beside the values, as <see cref="Read"/> found them.</param>
    public static ReadOnlySpan<byte> Write(Dictionary<string, Preference> values, Dictionary<string, string> others)
    {
        var body = new ArrayBufferWriter<byte>(values.Count * LineLength + 64);
        // Disposing the writer flushes it, so this block has to end before the written bytes are
        // measured and summed.
        using (var json = new Utf8JsonWriter(body, Readable))
        {
            json.WriteStartObject();
            foreach (var (key, value) in values)
            {
                // A number without a fraction is written as an int, so 3.0 becomes 3. Others are
                // narrowed to float, which gives the short form: 0.1f, held as 0.10000000149 in a
                // double, becomes 0.1.
                if (value.Text is { } text)
                    json.WriteString(key, text);
                else if (value.Json is { } unknown)
                    WriteRaw(json, key, unknown);
                else if (value.Number == (int)value.Number)
                    json.WriteNumber(key, (int)value.Number);
                else
                    json.WriteNumber(key, (float)value.Number);
            }

            json.WriteEndObject();
        }

        var all = new ArrayBufferWriter<byte>(body.WrittenCount + 64);
        // The sum must come before the values, because Read compares only with a sum that it has
        // already met.
        all.Write(Encoding.ASCII.GetBytes($"{{\"sum\": \"{Checksum(body.WrittenSpan)}\", \"values\": "));
        all.Write(body.WrittenSpan);
        // Names were unescaped when read, so they are encoded again; their values are still JSON
        // and are copied as they are.
        foreach (var (name, unknown) in others)
            all.Write(Encoding.UTF8.GetBytes($", \"{JsonEncodedText.Encode(name)}\": {unknown}"));
        all.Write("}\n"u8);
        return all.WrittenSpan;
    }

    /// <summary>Throws an <see cref="InvalidDataException"/> if the file is damaged.</summary>
    /// <param name="text">Content of the file.</param>
    /// <param name="others">Receives the JSON of members that this version doesn't know.</param>
    public static Dictionary<string, Preference> Read(ReadOnlySpan<byte> text, Dictionary<string, string> others)
    {
        try
        {
            var json = new Utf8JsonReader(text);
            string? sum = null;
            Dictionary<string, Preference>? values = null;
            json.Read();
            while (json.Read() && json.TokenType == JsonTokenType.PropertyName)
            {
                string name = json.GetString()!;
                json.Read();
                // Taken now, since reading the values moves the reader on to their closing brace.
                int start = (int)json.TokenStartIndex;
                if (name == "sum")
                {
                    sum = json.GetString();
                }
                else if (name == "values" && json.TokenType == JsonTokenType.StartObject)
                {
                    values = ReadValues(ref json, text);
                    if (sum is not null && sum != Checksum(text[start..(int)json.BytesConsumed]))
                        throw new InvalidDataException("The file is damaged.");
                }
                else
                {
                    // Values that aren't an object also land here, and the file then counts as
                    // holding none.
                    others[name] = ReadRaw(ref json, text);
                }
            }

            return values ?? throw new InvalidDataException("The file holds no values.");
        }
        catch (Exception e) when (e is JsonException or InvalidOperationException or FormatException)
        {
            // PreferenceFile catches this type and turns to the backup; the reader's own
            // exceptions would pass through it.
            throw new InvalidDataException($"The file is damaged: {e.Message}", e);
        }
    }

    private static Dictionary<string, Preference> ReadValues(ref Utf8JsonReader json, ReadOnlySpan<byte> text)
    {
        var values = new Dictionary<string, Preference>(text.Length / LineLength);
        while (json.Read() && json.TokenType == JsonTokenType.PropertyName)
        {
            string key = json.GetString()!;
            json.Read();
            // True, null, lists and objects are kept as JSON. A number such as 1e300, too large
            // for a float, is logged and left out, so its key is missing afterwards.
            if (json.TokenType == JsonTokenType.String)
                values[key] = new(0, json.GetString());
            else if (json.TokenType != JsonTokenType.Number)
                values[key] = new(0, Json: ReadRaw(ref json, text));
            else if (json.TryGetInt32(out int whole))
                values[key] = new(whole);
            else if (json.TryGetDouble(out double number) && float.IsFinite((float)number))
                values[key] = new(number);
            else
                Log.Warning($"Preferences: {key} can't be {ReadRaw(ref json, text)}");   // changed by hand; the other values are still good
        }

        return values;
    }

    private static string ReadRaw(ref Utf8JsonReader json, ReadOnlySpan<byte> text)
    {
        // Skip moves from an opening bracket to its partner and leaves simple values alone, so the
        // slice is the whole value, quotes included.
        int start = (int)json.TokenStartIndex;
        json.Skip();
        return Encoding.UTF8.GetString(text[start..(int)json.BytesConsumed]);
    }

    private static void WriteRaw(Utf8JsonWriter json, string key, string value)
    {
        json.WritePropertyName(key);
        json.WriteRawValue(value, skipInputValidation: true);
    }

    private static string Checksum(ReadOnlySpan<byte> text)
    {
        // CRC-32C, eight bytes at a time, then the rest singly: 20 bytes make two words and four
        // single bytes.
        uint sum = uint.MaxValue;
        var words = MemoryMarshal.Cast<byte, ulong>(text);
        foreach (ulong word in words)
            sum = BitOperations.Crc32C(sum, word);
        foreach (byte last in text[(words.Length * sizeof(ulong))..])
            sum = BitOperations.Crc32C(sum, last);
        return sum.ToString("x8", CultureInfo.InvariantCulture);
    }
}
