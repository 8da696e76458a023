using System.Collections;
using Engine;
using LanternBeat.Core;

namespace LanternBeat.Ui;

/// <summary>Creates objects that lie over every scene, such as popups, when they are first needed, and keeps them.</summary>
internal static class Overlay
{
    /// <summary>Returns the existing object, or creates it from its template.</summary>
    public static T Need<T>(ref T? instance, string template) where T : Component =>
        instance = Services.Current(instance)
            ?? (Resources.Load<SceneObject>(template) ?? throw new InvalidOperationException($"The template {template} is missing.")).Clone(Scenes.Permanent).Need<T>();

    /// <summary>Creates covers and popup soon after the first scene has started, so that neither the start nor their first use has to wait.</summary>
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
