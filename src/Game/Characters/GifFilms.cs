using System.Collections;
using Engine;
using LanternBeat.Core;
using LanternBeat.Online;

namespace LanternBeat.Characters;

/// <summary>Films by their address. Whoever shows the same one shares its frames, and so does the next play while they are still there.</summary>
internal static class GifFilms
{
    private static readonly Dictionary<string, WeakReference<Film>> Known = [];

    /// <summary>A routine that passes on the progress of a download and gives the film last, or nothing if it can't be had.</summary>
    public static IEnumerator Load(string url)
    {
        if (Known.TryGetValue(url, out var known) && known.TryGetTarget(out var film))
        {
            yield return film;
            yield break;
        }

        byte[]? file = null;
        foreach (object? value in Download(url))
        {
            file = (value as HttpClientResponse)?.data ?? file;
            yield return value;
        }

        if (file is null)
            yield break;
        film = new Film(url, file);
        while (!film.IsRead)
            yield return null;
        if (film.Problem is { } problem)
        {
            DebugLogger.LogError($"Error when decode gif {url}: {problem}");
            yield break;
        }

        Known[url] = new(film);
        yield return film;
    }

    /// <summary>A routine whose last value is a response with the file, if it can be had.</summary>
    public static IEnumerator Download(string url)
    {
        var client = ApplicationClient.Instance;
        return client.AssetClient.Download(url, client.FileDownloaderClient.GetLocalPath(url), allowToCache: true, isLoadData: true, backupUrl: null);
    }
}
