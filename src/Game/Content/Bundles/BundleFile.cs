using Engine;

namespace LanternBeat.Content;

/// <summary>Opens bundles from files.</summary>
internal static class BundleFile
{
    /// <summary>A downloaded one, which gets no rights. Null for a file that is missing or no bundle; the log says why. May be called from any thread.</summary>
    public static Bundle? Open(string path) => Open(path, isForeign: true);

    /// <summary>One that lies packed beside the assets. Null if there is none.</summary>
    /// <param name="url">As <see cref="Core.AssetPathUtil.GetStreamingAssetUrl"/> gives it.</param>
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
