using System.Collections;
using System.Diagnostics;
using Engine;
using LanternBeat.Content;
using LanternBeat.Core;
using LanternBeat.Online;

namespace LanternBeat.Characters;

/// <summary>
/// Films and pictures of characters: packed with the game, put into the player's own folder, or on a server.
/// Whoever shows the same film shares its frames, and so does the next play while they are still there.
/// </summary>
internal static class GifFilms
{
    public const string OwnFolder = "characters/gif";

    private static readonly Dictionary<string, WeakReference<Film>> Known = [];

    /// <summary>How long a play waits for a character on its way. Who isn't there by then is replaced by the stage's own singer.</summary>
    public static TimeSpan LongestWait { get; set; } = TimeSpan.FromSeconds(6);

    /// <summary>A routine that hands over the film, or logs why it can't be had.</summary>
    /// <param name="name">For the log.</param>
    /// <param name="address">A path, or an address with its server.</param>
    /// <param name="use">Takes the film once it can be shown.</param>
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

    /// <summary>The same for a picture that stands still.</summary>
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

    /// <summary>Runs several of these side by side, until the last is over or the time is up. Gives how far they are, from 0 to 1.</summary>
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
            loads.ForEach(static load => (load as IDisposable)?.Dispose());   // ends their transfers
        }
    }

    /// <summary>Nothing of it has to be fetched.</summary>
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

    /// <summary>Gives the bytes of a file that isn't packed, or none.</summary>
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
        foreach (object? value in client.AssetClient.Download(url, path, allowToCache: true, isLoadData: true, backupUrl: null, IsPicture))
            yield return value is HttpClientResponse response ? response.data : null;
    }

    // What a server says instead, such as a page, would otherwise be kept for ever.
    private static bool IsPicture(string path) => new Picture(path, File.ReadAllBytes(path)).Size != default;
}
