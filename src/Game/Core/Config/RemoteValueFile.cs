using Engine;

namespace LanternBeat.Core;

/// <summary>Reads remote values from a JSON object in a file. Without the file there are no values, and nobody waits for any.</summary>
public sealed class RemoteValueFile(string path) : IRemoteValues
{
    private readonly Dictionary<string, string> values = RemoteTexts.Read(ReadFile(path), path);

    public bool IsReady => true;

    public string? Find(string key) => values.GetValueOrDefault(key);

    private static string ReadFile(string path)
    {
        try
        {
            return File.Exists(path) ? File.ReadAllText(path) : "";
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            Log.Error($"{path} can't be read: {e.Message}");
            return "";
        }
    }
}
