using Engine;

namespace LanternBeat.Core;

// What screens do with objects.
public static partial class GameUtils
{
    /// <summary>Destroys every active object that carries such a component, the given one included.</summary>
    public static void DestroyChildrenWithComponent<T>(SceneObject o) where T : Component
    {
        var found = new List<T>();
        o.GetAllBelow(found, alsoInactive: false);
        foreach (var component in found)
            component.Object.Destroy();
    }

    /// <summary>Silences what the scene file has wired to a click, and what code has added.</summary>
    public static void ClearButtonListeners(Button button)
    {
        button.onClick.ClearWired();
        button.onClick.Clear();
    }
}
