using System.Collections;
using Engine;

namespace LanternBeat.Content;

/// <summary>Fetches one object from one source. The routines yield waits and one <see cref="ResourceLoadResult"/> or <see cref="ResourceLoadEmpty"/>.</summary>
public interface IResourceLoader
{
    /// <param name="onSuccess">Gets null where a template has no such component.</param>
    /// <param name="onFailure">Called once if nothing could be loaded.</param>
    IEnumerator Load<T>(Action<T?>? onSuccess = null, Action? onFailure = null) where T : class;

    /// <summary>Loads the template itself.</summary>
    IEnumerator LoadObject(Action<SceneObject>? onSuccess = null, Action? onFailure = null);
}
