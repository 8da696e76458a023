using System.Text.Json;

namespace LanternBeat.Core;

/// <summary>A JSON object as texts by name. Numbers are written as they stand in it.</summary>
internal static class RemoteTexts
{
    private static readonly Dictionary<string, string> None = [];

    /// <summary>Whatever is no object, or is broken, has no texts.</summary>
    /// <param name="json">The object.</param>
    /// <param name="origin">Is named in the log if it can't be read.</param>
    public static Dictionary<string, string> Read(string json, string origin)
    {
        bool isObject = json.TrimStart().StartsWith('{');
        return isObject && GameUtils.FromJson<Dictionary<string, JsonElement>>(json, origin) is { } values
            ? values.ToDictionary(pair => pair.Key, pair => pair.Value.ToString()) : None;
    }
}
