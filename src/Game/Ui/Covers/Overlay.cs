using System.Collections;
using Engine;
using LanternBeat.Core;

namespace LanternBeat.Ui;

/// <summary>What lies over every scene is made when it is first asked for, and stays.</summary>
internal static class Overlay
{
    /// <summary>The one that is there, or a new one from its template.</summary>
    public static T Need<T>(ref T? instance, string template) where T : Component =>
        instance = Services.Current(instance)
            ?? (Resources.Load<SceneObject>(template) ?? throw new InvalidOperationException($"The template {template} is missing.")).Clone(Scenes.Permanent).Need<T>();

    /// <summary>Makes covers and popup once the first scene runs, so that neither the start nor the first use has to wait.</summary>
    public static void PrepareAll() => Coroutiner.StartRoutine(Prepare());

    private static IEnumerator Prepare()
    {
        yield return Wait.Until(static () => Scenes.Root.Children.Count > 0);
        yield return Wait.RealSeconds(0.5f);
        foreach (var make in (Func<Component>[])[static () => SceneLoading.Instance, static () => CommonPopup.ins, static () => SceneLoadingIcon.Instance])
        {
            Scenes.KeepReady(make().Object);
            yield return null;
        }
    }
}
