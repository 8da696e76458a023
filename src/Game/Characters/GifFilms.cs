using System.Collections;
using System.Diagnostics;
using Engine;
using LanternBeat.Content;
using LanternBeat.Core;
using LanternBeat.Online;

namespace LanternBeat.Characters;

/// <summary>
/// Loads films and pictures of characters from the assets, the player's own folder or a server.
/// Characters that show the same film share its frames. The next play uses them too if they are still in memory.
/// </summary>
internal static class GifFilms
{
    public const string OwnFolder = "characters/gif";

    private static readonly Dictionary<string, WeakReference<Film>> Known = [];

    /// <summary>How long a play waits for a character to load. After that the stage's own singer takes its place.</summary>
    public static TimeSpan LongestWait { get; set; } = TimeSpan.FromSeconds(6);

    /// <summary>Loads a film and passes it to <paramref name="use"/>, or logs why that isn't possible. A routine.</summary>
    /// <param name="name">Name for the log.</param>
    /// <param name="address">Path of a packed film, name of a file in the player's folder, or web address.</param>
    /// <param name="use">Called once the film can be shown.</param>
    public static IEnumerator Load(string name, string address, Action<Film> use)
    {
        string key = OwnFile(address) is { } own ? $"{address} {File.GetLastWriteTimeUtc(own).Ticks}" : address;
        if (!Known.TryGetValue(key, out var known) || !known.TryGetTarget(out var film))
        {
            film = IsPacked<Film>(address) ? Resources.Load<Film>(address) : null;
            foreach (object? value in film is null ? Read(address) : Nothing)
            {
                if (value is byte[] file)
                    film = new(address, file);
                yield return null;
            }
        }

        while (film is { IsRead: false })
            yield return null;
        if (film is not { Problem: null })
        {
            Log.Error($"Error when decode gif {name} error {film?.Problem ?? "it can't be had"} url {address}");
            yield break;
        }

        Known[key] = new(film);
        use(film);
    }

    /// <summary>Loads a still picture and passes it to <paramref name="use"/>. A routine.</summary>
    public static IEnumerator LoadPicture(string address, Action<Picture> use)
    {
        if (address.Length == 0)
            yield break;
        if (IsPacked<Picture>(address))
        {
            use(Resources.Load<Picture>(address)!);
            yield break;
        }

        foreach (object? value in Read(address))
        {
            if (value is byte[] file)
                use(new(address, file));
            yield return null;
        }
    }

    /// <summary>Runs several of these routines at the same time until all have ended or the time is up. Yields the progress from 0 to 1.</summary>
    public static IEnumerator Together(List<IEnumerator> loads, TimeSpan time)
    {
        int count = loads.Count;
        long start = Stopwatch.GetTimestamp();
        try
        {
            while (loads.Count > 0 && Stopwatch.GetElapsedTime(start) < time)
            {
                loads.RemoveAll(static load => !load.MoveNext());
                yield return new DownloadProgressResult(1 - (float)loads.Count / count);
            }
        }
        finally
        {
            loads.ForEach(static load => (load as IDisposable)?.Dispose());   // stops downloads that are still running
        }
    }

    /// <summary>Whether it can be shown without a download.</summary>
    public static bool IsHere(string address) => address.Length == 0 || IsPacked<Film>(address) || OwnFile(address) is not null
        || DataStores.Instance.FileStore.FileExists(ApplicationClient.Instance.FileDownloaderClient.GetLocalPath(ContentAddress.Find(address)));

    public static void DeleteDownloaded(string address)
    {
        if (!IsPacked<Film>(address) && OwnFile(address) is null)
            CloudAssetLoader.DeleteDownloaded(address);
    }

    private static IEnumerator Nothing => Enumerable.Empty<object>().GetEnumerator();

    private static bool IsPacked<T>(string address) where T : class => !address.Contains(':', StringComparison.Ordinal) && Resources.Has<T>(address);

    private static string? OwnFile(string address) => DataFiles.PathOf($"{OwnFolder}/{address}") is { } path && File.Exists(path) ? path : null;

    /// <summary>Yields the bytes of a file that isn't packed, or nothing if it can't be read.</summary>
    private static IEnumerator Read(string address)
    {
        if (OwnFile(address) is { } own)
            return DataStores.Instance.FileStore.ReadBytesAsync(own);
        string url = ContentAddress.Find(address);
        return url.Length == 0 ? Nothing : Download(url);
    }

    private static IEnumerator Download(string url)
    {
        var client = ApplicationClient.Instance;
        string path = client.FileDownloaderClient.GetLocalPath(url);
        foreach (var result in client.AssetClient.Download(url, path, allowToCache: true, isLoadData: true, backupUrl: null, IsPicture))
            yield return (result as HttpClientResponse)?.data;
    }

    // Otherwise an error page that a server sends instead of a picture would stay in the cache for ever.
    private static bool IsPicture(string path) => new Picture(path, File.ReadAllBytes(path)).Size != default;
}
