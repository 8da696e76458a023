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
}
