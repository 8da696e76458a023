using Engine;

namespace LanternBeat.Content;

/// <summary>A bundle file that was opened, and who closes it.</summary>
internal sealed class AssetBundleInfo(string path, Bundle bundle, bool isManualRelease, string sceneName)
{
    public string Path => path;

    public Bundle Bundle { get; set; } = bundle;

    /// <summary>Scenes leave it alone.</summary>
    public bool IsManualRelease => isManualRelease;

    /// <summary>The scene in which it was first opened.</summary>
    public string SceneName => sceneName;

    /// <summary>That scene has begun since.</summary>
    public bool IsSceneActivated { get; set; }
}
