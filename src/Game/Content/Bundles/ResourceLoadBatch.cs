using System.Collections;
using Engine;
using LanternBeat.Core;

namespace LanternBeat.Content;

/// <summary>Tries one source after another until one has the object.</summary>
public sealed class ResourceLoadBatch
{
    private readonly List<IResourceLoader> loaders = [];
    private readonly Component runner;

    private ResourceLoadBatch(Component runner) => this.runner = runner;

    /// <param name="runner">Component that runs the routine if the result is reported by callbacks.</param>
    public static ResourceLoadBatch Create(Component runner) => new(runner);

    public ResourceLoadBatch Add(IResourceLoader loader)
    {
        loaders.Add(loader);
        return this;
    }

    /// <summary>Loads the template and calls one of the callbacks.</summary>
    public void LoadObject(Action<SceneObject>? onSuccess, Action? onFailure)
    {
        DebugLogger.Log("START LOAD OBJECT: " + loaders.Count);
        runner.StartRoutine(Report());

        IEnumerator Report()
        {
            foreach (object? value in LoadObject())
            {
                if (value is ResourceLoadResult result)
                    onSuccess?.Invoke((SceneObject)result.LoadedObject!);
                else if (value is ResourceLoadEmpty)
                    onFailure?.Invoke();
                else
                    yield return value;
            }
        }
    }

    /// <summary>Loads the template. A routine that yields waits, and then one <see cref="ResourceLoadResult"/> or <see cref="ResourceLoadEmpty"/>.</summary>
    public IEnumerator LoadObject() => Try(loader => loader.LoadObject());

    /// <summary>Loads an object. A routine that yields waits, and then one <see cref="ResourceLoadResult"/> or <see cref="ResourceLoadEmpty"/>.</summary>
    public IEnumerator Load<T>() where T : class => Try(loader => loader.Load<T>());

    private IEnumerator Try(Func<IResourceLoader, IEnumerator> load)
    {
        foreach (var loader in loaders)
        {
            foreach (object? value in load(loader))
            {
                if (value is ResourceLoadEmpty)
                    break;
                yield return value;
                if (value is ResourceLoadResult)
                    yield break;
            }
        }

        Log.Info("LOAD OBJECT FAILED");
        yield return new ResourceLoadEmpty();
    }
}
