/*
 * Keeps a time stamp for each address, under a key made from the sanitized address, and judges
 * expiry from it; an address without a stamp is judged by an empty text.
 */
namespace LanternBeat.Core;

/// <inheritdoc cref="IAppCacheStorage"/>
public sealed class AppCacheStorage : PrefsStorage, IAppCacheStorage
{
    public bool IsExpired(string url) => IsExpired(url, GameConfig.NUM_HOUR_EXPIRE_SONGDATA);

    public bool IsExpired(string url, int maxHours) => StoredDate.IsExpired(GetValue(KeyOf(url), ""), maxHours);

    public void SetCacheTime(DateTime time, string url) => SetValue(KeyOf(url), StoredDate.WriteStamp(time));

    private static string KeyOf(string url) => $"CachedAssetDataKey/{GameUtils.SanitizeFileName(url)}";
}
