/*
 * Reads the template at a resource path asynchronously, then hands the outcome to the base class
 * helpers, which call the callback and build the yielded result.
 */
using System.Collections;
using Engine;
using LanternBeat.Core;

namespace LanternBeat.Content;

/// <summary>Loads a template that is packed with the game.</summary>
public sealed class ResourcesSourceLoader(string path) : ResourceLoader
{
    public string Path => path;

    public override IEnumerator Load<T>(Action<T?>? onSuccess = null, Action? onFailure = null) where T : class
    {
        DebugLogger.Log("START LOAD OBJECT FROM RESOUCE: " + path);
        var reading = Resources.LoadAsync<SceneObject>(path);
        yield return reading;
        if (reading.Result is { } template)
        {
            // The cast fits only when the template itself is wanted; otherwise the component is
            // looked up, and null still counts as success.
            yield return Succeed(template as T ?? Resources.Load<T>(path), onSuccess);
            yield break;
        }

        Log.Error("Couldn't not load object from " + path);
        yield return Fail(onFailure);
    }
}
