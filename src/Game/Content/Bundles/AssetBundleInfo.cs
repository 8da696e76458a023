using Engine;

namespace LanternBeat.Content;

/// <summary>Bundle file that was opened, and what decides when it is closed.</summary>
internal sealed class AssetBundleInfo(string path, Bundle bundle, bool isManualRelease, string sceneName)
{
    public string Path => path;

    public Bundle Bundle { get; set; } = bundle;

    /// <summary>Whether the caller closes it, rather than the end of the scene.</summary>
    public bool IsManualRelease => isManualRelease;

    /// <summary>Scene in which it was first opened.</summary>
    public string SceneName => sceneName;

    /// <summary>Whether that scene has started. Only then can its end close the bundle.</summary>
    public bool IsSceneActivated { get; set; }
}
