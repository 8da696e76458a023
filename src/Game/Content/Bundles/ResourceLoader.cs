using System.Collections;
using Engine;

namespace LanternBeat.Content;

/// <summary>What all sources share: one outcome, told by callback and by yielded value.</summary>
public abstract class ResourceLoader : IResourceLoader
{
    public IEnumerator LoadObject(Action<SceneObject>? onSuccess = null, Action? onFailure = null) =>
        Load<SceneObject>(template => onSuccess?.Invoke(template!), onFailure);

    public abstract IEnumerator Load<T>(Action<T?>? onSuccess = null, Action? onFailure = null) where T : class;

    protected static ResourceLoadResult Succeed<T>(T? loaded, Action<T?>? onSuccess) where T : class
    {
        onSuccess?.Invoke(loaded);
        return new(loaded);
    }

    protected static ResourceLoadEmpty Fail(Action? onFailure)
    {
        onFailure?.Invoke();
        return new();
    }

    /// <summary>Loads an asset of a bundle. False if there is none; a template without the component gives null.</summary>
    protected static bool TryLoad<T>(Bundle bundle, string assetName, out T? loaded) where T : class
    {
        loaded = BundleAssets.Load<T>(bundle, assetName);
        return loaded is not null || typeof(T).IsAssignableTo(typeof(Component)) && BundleAssets.Load<SceneObject>(bundle, assetName) is not null;
    }
}
