using System.Text.Json;

namespace LanternBeat.Core;

/// <summary>Reads a JSON object as texts by name. Numbers become texts as they are written there.</summary>
internal static class RemoteTexts
{
    private static readonly Dictionary<string, string> None = [];

    /// <summary>Returns an empty dictionary if the text isn't an object or can't be read.</summary>
    /// <param name="origin">Named in the log if the text can't be read.</param>
    public static Dictionary<string, string> Read(string json, string origin)
    {
        bool isObject = json.TrimStart().StartsWith('{');
        return isObject && GameUtils.FromJson<Dictionary<string, JsonElement>>(json, origin) is { } values
            ? values.ToDictionary(pair => pair.Key, pair => pair.Value.ToString()) : None;
    }
}
