using Engine;
using LanternBeat.Core;

namespace LanternBeat.Content;

/// <summary>Addresses of a song's bundle for one difficulty.</summary>
public sealed class SongUrl
{
    public GameDifficultMode difficultMode;
    public string? assetUrl;
    public string? backupAssetUrl;

    public bool IsValid => !string.IsNullOrEmpty(assetUrl) || HasBackupUrl;

    public bool HasBackupUrl => !string.IsNullOrEmpty(backupAssetUrl);

    public static string GetBundleName(string songId, GameDifficultMode difficulty) => songId + GameUtils.GetDifficultySuffix((int)difficulty);

    /// <summary>Returns null if the id would lead out of the folder for bundles.</summary>
    public static string? GetBundleFilePath(string songId, GameDifficultMode difficulty) =>
        songId.Contains('/', StringComparison.Ordinal) ? null : DataFiles.PathOf("bundles/" + GetBundleName(songId, difficulty));

    public void DeleteBundleFile(string songId)
    {
        if (GetBundleFilePath(songId, difficultMode) is { } path)
            DataStores.Instance.FileStore.DeleteFile(path);
    }
}
