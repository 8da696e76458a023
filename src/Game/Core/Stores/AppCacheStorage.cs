/*
 * Remembers per address when something was cached, and judges by that stamp and a limit in hours
 * whether it has expired.
 */
namespace LanternBeat.Core;

/// <inheritdoc cref="IAppCacheStorage"/>
public sealed class AppCacheStorage : PrefsStorage, IAppCacheStorage
{
    public bool IsExpired(string url) => IsExpired(url, GameConfig.NUM_HOUR_EXPIRE_SONGDATA);

    public bool IsExpired(string url, int maxHours)
    {
        string stamp = GetValue(KeyOf(url), "");
        DebugLogger.Log($"Cache asset time: {stamp}, {StoredDate.HoursSince(stamp)}");
        return StoredDate.IsExpired(stamp, maxHours);
    }

    public void SetCacheTime(DateTime time, string url) => SetValue(KeyOf(url), StoredDate.WriteStamp(time));

    /// <summary>
    /// SetCacheTime and IsExpired must both build the key here, or a stored stamp wouldn't be
    /// found.
    /// </summary>
    private static string KeyOf(string url) => $"CachedAssetDataKey/{GameUtils.SanitizeFileName(url)}";
}
