using System.Collections;
using Engine;
using LanternBeat.Core;

namespace LanternBeat.Ui;

/// <summary>Shows a picture from the web and caches it. A new call replaces the last, even while that is still loading.</summary>
public sealed class ImageLoader : Component
{
    /// <summary>The picture is shown on one or both of these.</summary>
    public Image? rawImage;
    public Image? image;

    private Request? wanted;
    private Routine? loading;

    /// <param name="url">If null or empty, the object is hidden.</param>
    /// <param name="localPath">Full path of the cached file; empty to cache nothing.</param>
    /// <param name="cacheHours">How long the cached file may be used. Below 1 it is written but never used.</param>
    public void LoadFromUrl(string? url, string localPath, int cacheHours)
    {
        loading?.Stop();
        wanted = null;
        Show(null);
        if (string.IsNullOrEmpty(url))
        {
            SetActive(false);
            return;
        }

        wanted = new(url, localPath, cacheHours);
        if (Object.ActiveInScene)
            Begin();
        else
            SetActive(true);   // OnEnable starts to load, which may be later if a parent is inactive
    }

    protected override void OnEnable() => Begin();

    private void Begin()
    {
        if (wanted is not null)
            loading = StartRoutine(Load(wanted));
    }

    private IEnumerator Load(Request request)
    {
        var files = DataStores.Instance.FileStore;
        var stamps = DataStores.Instance.AssetCacheStore;
        Picture? picture = null;
        if (request.CacheHours >= 1 && files.FileExists(request.LocalPath) && !stamps.IsExpired(request.Url, request.CacheHours))
        {
            DebugLogger.Log($"LOAD FROM LOCAL: {request.LocalPath}");
            byte[]? copy = null;
            foreach (object? value in files.ReadBytesAsync(request.LocalPath))
                yield return copy = value as byte[];
            picture = copy is null ? null : ImageDownloader.Decode(request.Url, copy);
        }

        byte[]? body = null;
        if (picture is null)
        {
            yield return ImageDownloader.Fetch(request.Url, found => body = found);
            picture = body is null ? null : ImageDownloader.Decode(request.Url, body);
        }

        wanted = null;
        Show(picture);
        if (picture is null)
        {
            SetActive(false);
            yield break;
        }

        if (body is null || request.LocalPath.Length == 0)
            yield break;
        foreach (object? value in files.WriteBytesAsync(request.LocalPath, body))
        {
            if (value is true)
                stamps.SetCacheTime(DateTime.UtcNow, request.Url);
            yield return value;
        }
    }

    private void Show(Picture? picture)
    {
        rawImage?.picture = picture;
        image?.picture = picture;
    }

    private sealed record Request(string Url, string LocalPath, int CacheHours);
}
