using System.Collections;
using Engine;

namespace LanternBeat.Core;

/// <summary>Downloads pictures and small files into the data folder, and reads them by name.</summary>
public static class ImageDownloader
{
    /// <summary>Folder for the pictures of banners.</summary>
    public const string BannerFolder = "CloudBannerImage";

    private static readonly FileHelper Files = new();

    /// <summary>Returns an empty text if the file can't be read.</summary>
    public static string loadText(string name) => Read(name, Files.ReadText) ?? "";

    public static bool isFileExist(string name) => DataFiles.PathOf(name) is { } path && File.Exists(path);

    /// <summary>Downloads a file and stores it by name. The download goes on if the scene changes.</summary>
    /// <param name="type">"image" or "json". Other files are downloaded but not stored.</param>
    /// <param name="callback">Called at the end, with false after a failure.</param>
    public static void download(string url, string name, string type, Action<bool>? callback) =>
        Coroutiner.StartRoutine(Download(url, name, type, callback));

    /// <summary>Downloads a file unless it is there already.</summary>
    public static void download(string url, string name, string type)
    {
        if (!isFileExist(name))
            download(url, name, type, null);
    }

    /// <summary>Returns null if the bytes aren't a picture.</summary>
    internal static Picture? Decode(string name, byte[] bytes)
    {
        var picture = new Picture(name, bytes);
        return picture.Size is { X: > 0, Y: > 0 } ? picture : null;
    }

    /// <summary>A routine that passes the body of the answer to the callback, or null after a failure.</summary>
    internal static IEnumerator Fetch(string url, Action<byte[]?> callback) => new AppHttpClient().Get(url).Then(answer => callback(answer.data), wrong =>
    {
        Log.Error(wrong);
        callback(null);
    });

    private static IEnumerator Download(string url, string name, string type, Action<bool>? callback)
    {
        byte[]? body = null;
        yield return Fetch(url, found => body = found);
        if (body is null || DataFiles.PathOf(name) is not { } path || type == "image" && Decode(name, body) is null)
        {
            callback?.Invoke(false);
            yield break;
        }

        bool isThere = true;
        if (type is "image" or "json")
            foreach (object? value in Files.WriteBytesAsync(path, body))
            {
                isThere = value is true;
                yield return value;
            }

        callback?.Invoke(isThere);
    }

    private static string PathOf(string name) => DataFiles.PathOf(name) ?? throw new ArgumentException($"'{name}' can't name a file.", nameof(name));

    private static T? Read<T>(string name, Func<string, T> read) where T : class
    {
        try
        {
            return read(PathOf(name));
        }
        catch (Exception wrong) when (wrong is IOException or UnauthorizedAccessException or ArgumentException)
        {
            Log.Error($"{name} can't be read: {wrong.Message}");
            return null;
        }
    }
}
