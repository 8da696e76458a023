using Engine;

namespace LanternBeat.Core;

// Helpers for scene objects.
public static partial class GameUtils
{
    /// <summary>Destroys every active object that has such a component: the given one and those below it.</summary>
    public static void DestroyChildrenWithComponent<T>(SceneObject o) where T : Component
    {
        var found = new List<T>();
        o.GetAllBelow(found, alsoInactive: false);
        foreach (var component in found)
            component.Object.Destroy();
    }

    /// <summary>Removes everything that a click does, whether a scene file or code has added it.</summary>
    public static void ClearButtonListeners(Button button)
    {
        button.onClick.ClearWired();
        button.onClick.Clear();
    }
}
