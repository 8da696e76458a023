using Engine;

namespace LanternBeat.Content;

/// <summary>Opens bundles from files.</summary>
internal static class BundleFile
{
    /// <summary>
    /// Opens a downloaded bundle, which may only use what is marked with <see cref="ForStagesAttribute"/>.
    /// Returns null if the file is missing or isn't a bundle; the log says why. Can be called from any thread.
    /// </summary>
    public static Bundle? Open(string path) => Open(path, isForeign: true);

    /// <summary>Opens a bundle that is packed with the game. Returns null if there is none.</summary>
    /// <param name="url">Address from <see cref="Core.AssetPathUtil.GetStreamingAssetUrl"/>.</param>
    public static Task<Bundle?> OpenPackedAsync(string url)
    {
        string path = new Uri(url).LocalPath;
        return File.Exists(path) ? Task.Run(() => Open(path, isForeign: false)) : Task.FromResult<Bundle?>(null);
    }

    public static bool IsReadable(string path)
    {
        using var bundle = Open(path);
        return bundle is not null;
    }

    private static Bundle? Open(string path, bool isForeign)
    {
        try
        {
            return Bundle.Open(new FileStream(path, FileMode.Open, FileAccess.Read, FileShare.Read | FileShare.Delete), isForeign);
        }
        catch (Exception wrong) when (wrong is IOException or UnauthorizedAccessException or AssetException)
        {
            Log.Error($"{path} can't be opened: {wrong.Message}");
            return null;
        }
    }
}
