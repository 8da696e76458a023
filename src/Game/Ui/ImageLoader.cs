using System.Collections;
using Engine;
using LanternBeat.Core;

namespace LanternBeat.Ui;

/// <summary>Shows a picture of the web, and keeps a copy. Cells of lists may ask for another one at any time.</summary>
public sealed class ImageLoader : Component
{
    /// <summary>Either or both show it.</summary>
    public Image? rawImage;
    public Image? image;

    private Request? wanted;
    private Routine? loading;

    /// <param name="url">Without one the object hides.</param>
    /// <param name="localPath">The full path of the copy; an empty text keeps none.</param>
    /// <param name="cacheHours">How long the copy counts; below 1 it is only kept.</param>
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
            SetActive(true);   // begins here or, below a sleeping parent, when that wakes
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
