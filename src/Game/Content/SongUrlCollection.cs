/*
 * Picks the address and the bundle file of a song for a difficulty. Lookups by difficulty go
 * through Choose, so address, bundle name and file path agree: a difficulty that falls back to
 * normal also shares the bundle file of normal. The lists of addresses and the deletion go over
 * the entries themselves, without that fallback.
 */
using LanternBeat.Core;

namespace LanternBeat.Content;

/// <summary>Addresses of a song's bundles. Difficulties without a bundle use the one for normal.</summary>
public sealed class SongUrlCollection
{
    public List<SongUrl> songUrls = [.. Enum.GetValues<GameDifficultMode>().Select(difficulty => new SongUrl { difficultMode = difficulty })];

    public List<string> AssetUrls => [.. songUrls.Select(url => url.assetUrl).Where(url => !string.IsNullOrEmpty(url)).OfType<string>()];

    public List<string> BackupAssetUrls => [.. songUrls.Select(url => url.backupAssetUrl).Where(url => !string.IsNullOrEmpty(url)).OfType<string>()];

    public List<string> AllUrls => [.. AssetUrls.Concat(BackupAssetUrls).Distinct()];

    public string? GetAssetUrl(GameDifficultMode difficulty) => Choose(difficulty)?.assetUrl;

    public string? GetBackupAssetUrl(GameDifficultMode difficulty) => Choose(difficulty)?.backupAssetUrl;

    public string? GetBundleName(string songId, GameDifficultMode difficulty) =>
        Choose(difficulty) is { } entry ? SongUrl.GetBundleName(songId, entry.difficultMode) : null;

    public string? GetBundleFilePath(string songId, GameDifficultMode difficulty) =>
        Choose(difficulty) is { } entry ? SongUrl.GetBundleFilePath(songId, entry.difficultMode) : null;

    /// <summary>Deletes the downloaded bundles of a song.</summary>
    public void ReleaseCachedBundles(string songId)
    {
        foreach (var url in songUrls.Where(url => url.IsValid))
            url.DeleteBundleFile(songId);
    }

    /// <summary>
    /// An entry with only a backup address is valid too, so the main address of the result can be
    /// empty. The entry for normal is returned unchecked, and null means that the list has none.
    /// </summary>
    private SongUrl? Choose(GameDifficultMode difficulty) =>
        First(difficulty) is { IsValid: true } entry ? entry : First(GameDifficultMode.normal);

    private SongUrl? First(GameDifficultMode difficulty) => songUrls.Find(url => url.difficultMode == difficulty);
}
