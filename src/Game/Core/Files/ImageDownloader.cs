using System.Collections;
using Engine;

namespace LanternBeat.Core;

/// <summary>Pictures and small files of the data folder, by name, and the way there from the web.</summary>
public static class ImageDownloader
{
    /// <summary>For the pictures of banners.</summary>
    public const string BannerFolder = "CloudBannerImage";

    private static readonly FileHelper Files = new();

    /// <summary>An empty text if it can't be read.</summary>
    public static string loadText(string name) => Read(name, Files.ReadText) ?? "";

    public static bool isFileExist(string name) => DataFiles.PathOf(name) is { } path && File.Exists(path);

    /// <summary>Keeps a file of the web under a name. It goes on through changes of the scene.</summary>
    /// <param name="url">Where it is.</param>
    /// <param name="name">Where it goes.</param>
    /// <param name="type">"image" or "json"; anything else is fetched, but not kept.</param>
    /// <param name="callback">With true once it is there, false if it won't come.</param>
    public static void download(string url, string name, string type, Action<bool>? callback) =>
        Coroutiner.StartRoutine(Download(url, name, type, callback));

    /// <summary>The same for a file that isn't there yet.</summary>
    public static void download(string url, string name, string type)
    {
        if (!isFileExist(name))
            download(url, name, type, null);
    }

    /// <summary>Null for what is no picture.</summary>
    internal static Picture? Decode(string name, byte[] bytes)
    {
        var picture = new Picture(name, bytes);
        return picture.Size is { X: > 0, Y: > 0 } ? picture : null;
    }

    /// <summary>A routine that hands over the body of a successful answer, or null.</summary>
    internal static IEnumerator Fetch(string url, Action<byte[]?> callback)
    {
        byte[]? body = null;
        foreach (object? value in new AppHttpClient().Get(url))
        {
            body = (value as HttpClientResponse)?.data;
            if (value is DownloadErrorResult wrong)
                Log.Error(wrong.message);
            yield return null;
        }

        callback(body);
    }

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
