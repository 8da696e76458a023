using System.Text.Json;
using System.Text.Json.Serialization;

namespace Author;

/// <summary>Reads files that authors write by hand. Error messages contain the name of the file and the line.</summary>
internal static class JsonFile
{
    private static readonly JsonSerializerOptions Format = new(JsonSerializerDefaults.Web)
    {
        IncludeFields = true,
        ReadCommentHandling = JsonCommentHandling.Skip,
        AllowTrailingCommas = true,
        UnmappedMemberHandling = JsonUnmappedMemberHandling.Disallow,
        Converters = { new JsonStringEnumConverter() },
    };

    public static T Read<T>(string path) where T : class
    {
        string text = File.ReadAllText(path);
        try
        {
            return (string.IsNullOrWhiteSpace(text) ? null : JsonSerializer.Deserialize<T>(text, Format)) ?? throw new FormatException($"{path} is empty");
        }
        catch (JsonException wrong)
        {
            // The original message ends with a line number that is counted from 0, so this part is cut off.
            throw new FormatException($"{path}, line {(wrong.LineNumber ?? 0) + 1}: {wrong.Message.Split(" Path: ")[0]}", wrong);
        }
    }
}
