using System.Collections;
using Engine;
using LanternBeat.Core;
using LanternBeat.Ui;

namespace LanternBeat.Content;

/// <summary>Opens downloaded bundles, each file only once. A bundle is closed at the end of its scene, unless the caller wants to close it.</summary>
public sealed class AssetBundleCenter : Singleton<AssetBundleCenter>
{
    private readonly Dictionary<string, AssetBundleInfo> loadedBundles = [];

    /// <summary>Returns null if the file is missing or isn't a bundle.</summary>
    public Bundle? LoadLocalAssetBundle(string absoluteLocalAssetPath, bool isManualRelease) =>
        FindOpen(absoluteLocalAssetPath) ?? Keep(absoluteLocalAssetPath, BundleFile.Open(absoluteLocalAssetPath), isManualRelease, Scenes.ActiveName);

    /// <summary>Opens a bundle in the background. The callback receives null if the file is missing or isn't a bundle. A routine.</summary>
    public IEnumerator LoadLocalAssetBundleAsync(string absoluteLocalAssetPath, bool isManualRelease, Action<Bundle?>? onLoaded)
    {
        string scene = Scenes.ActiveName;
        if (FindOpen(absoluteLocalAssetPath) is { } open)
        {
            onLoaded?.Invoke(open);
            yield break;
        }

        var opening = Task.Run(() => BundleFile.Open(absoluteLocalAssetPath));
        if (!opening.IsCompleted)
            SceneLoading.Instance.ShowCustomLoadingText(TextTranslator.Translate("Loading song from cached") + "...");
        yield return opening;
        onLoaded?.Invoke(Keep(absoluteLocalAssetPath, opening.Result, isManualRelease, scene));
    }

    /// <summary>Closes the bundle of a file that is about to be replaced or deleted.</summary>
    public void Close(string absoluteLocalAssetPath) => FindOpen(absoluteLocalAssetPath)?.Dispose();

    protected override void OnEnable()
    {
        Scenes.Entered.Add(OnSceneLoaded);
        Scenes.Left.Add(OnSceneUnloaded);
    }

    protected override void OnDisable()
    {
        Scenes.Entered.Remove(OnSceneLoaded);
        Scenes.Left.Remove(OnSceneUnloaded);
    }

    private Bundle? FindOpen(string path) => loadedBundles.TryGetValue(path, out var info) && info.Bundle.IsOpen ? info.Bundle : null;

    private Bundle? Keep(string path, Bundle? bundle, bool isManualRelease, string scene)
    {
        if (bundle is null)
            return null;
        if (FindOpen(path) is { } sooner)   // another caller has opened it in the meantime
        {
            bundle.Dispose();
            return sooner;
        }

        if (loadedBundles.TryGetValue(path, out var info))
            info.Bundle = bundle;
        else
            loadedBundles.Add(path, new(path, bundle, isManualRelease, scene));
        return bundle;
    }

    private void OnSceneLoaded(string scene)
    {
        Log.Info("SCENE LOADED: " + scene);
        foreach (var info in loadedBundles.Values.Where(i => i.SceneName == scene))
            info.IsSceneActivated = true;
    }

    private void OnSceneUnloaded(string scene)
    {
        Log.Info("SCENE UNLOADED: " + scene);
        foreach (var info in loadedBundles.Values.ToList())
        {
            if (info.SceneName.Equals(scene, StringComparison.OrdinalIgnoreCase) && !info.IsManualRelease && info.IsSceneActivated)
                info.Bundle.Dispose();
            if (!info.Bundle.IsOpen)
                loadedBundles.Remove(info.Path);
        }
    }
}
