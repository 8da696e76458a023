using Engine;

namespace LanternBeat.Ui;

/// <summary>Finds objects and components that may be missing.</summary>
public static class SceneObjectExtensions
{
    /// <summary>Returns null only if the object is null.</summary>
    public static T? GetOrAddComponent<T>(this SceneObject? o) where T : Component => o is null ? null : o.Get<T>() ?? o.Add<T>();

    /// <summary>Returns the first object below this one that has the name, ignoring case and surrounding spaces.</summary>
    public static SceneObject? FindDescendant(this SceneObject root, string name) =>
        root.FindDescendant(o => o.Name.AsSpan().Trim().Equals(name.AsSpan().Trim(), StringComparison.OrdinalIgnoreCase));

    /// <summary>Searches in depth: everything below the first child comes before the second child.</summary>
    public static SceneObject? FindDescendant(this SceneObject root, Predicate<SceneObject> isWanted)
    {
        foreach (var child in root.Children)
            if ((isWanted(child) ? child : child.FindDescendant(isWanted)) is { } found)
                return found;
        return null;
    }
}
