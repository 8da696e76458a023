using System.Collections;
using Engine;

namespace LanternBeat.Content;

/// <summary>Base class for all sources. The result is reported both by a callback and as a yielded value.</summary>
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

    /// <summary>Loads an asset from a bundle. Returns false if there is none. If it is a template without the wanted component, <paramref name="loaded"/> is null.</summary>
    protected static bool TryLoad<T>(Bundle bundle, string assetName, out T? loaded) where T : class
    {
        loaded = BundleAssets.Load<T>(bundle, assetName);
        return loaded is not null || typeof(T).IsAssignableTo(typeof(Component)) && BundleAssets.Load<SceneObject>(bundle, assetName) is not null;
    }
}
