using System.Collections;
using Engine;

namespace LanternBeat.Content;

/// <summary>Loads one object from one source. The routines yield waits, and then one <see cref="ResourceLoadResult"/> or <see cref="ResourceLoadEmpty"/>.</summary>
public interface IResourceLoader
{
    /// <param name="onSuccess">Receives null if the template doesn't have this component.</param>
    /// <param name="onFailure">Called once if nothing could be loaded.</param>
    IEnumerator Load<T>(Action<T?>? onSuccess = null, Action? onFailure = null) where T : class;

    /// <summary>Loads the template itself, without looking for a component.</summary>
    IEnumerator LoadObject(Action<SceneObject>? onSuccess = null, Action? onFailure = null);
}
