using System.Collections;
using Engine;
using LanternBeat.Core;
using LanternBeat.Online;

namespace LanternBeat.Characters;

/// <summary>
/// Films and pictures by their address, or by the path of a packed one. Whoever shows the same film shares its frames,
/// and so does the next play while they are still there.
/// </summary>
internal static class GifFilms
{
    private static readonly Dictionary<string, WeakReference<Film>> Known = [];

    /// <summary>A routine that passes on the progress of a download and gives the film last, or nothing if it can't be had.</summary>
    /// <param name="name">For the log.</param>
    /// <param name="address">Of its file.</param>
    public static IEnumerator Load(string name, string address)
    {
        if (!Known.TryGetValue(address, out var known) || !known.TryGetTarget(out var film))
        {
            film = IsPacked(address) ? Resources.Load<Film>(address) : null;
            foreach (object? value in Download(address))
            {
                if (value is HttpClientResponse response)
                    film = new Film(address, response.data);
                else
                    yield return value;
            }
        }

        while (film is { IsRead: false })
            yield return null;
        if (film?.Problem is { } problem)
            DebugLogger.LogError($"Error when decode gif {name} error {problem} url {address}");
        if (film is not { Problem: null })
            yield break;
        Known[address] = new(film);
        yield return film;
    }

    /// <summary>The same for a picture that stands still.</summary>
    public static IEnumerator LoadPicture(string address)
    {
        if (IsPacked(address) && address.Length > 0)
            yield return Resources.Load<Picture>(address);
        foreach (object? value in Download(address))
            yield return value is HttpClientResponse response ? new Picture(address, response.data) : value;
    }

    public static bool IsPacked(string address) => !address.Contains(':', StringComparison.Ordinal);

    private static IEnumerator Download(string url)
    {
        if (IsPacked(url))
            return Enumerable.Empty<object>().GetEnumerator();
        var client = ApplicationClient.Instance;
        return client.AssetClient.Download(url, client.FileDownloaderClient.GetLocalPath(url), allowToCache: true, isLoadData: true, backupUrl: null);
    }
}
