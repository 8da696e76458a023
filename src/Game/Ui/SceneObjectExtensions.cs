using Engine;

namespace LanternBeat.Ui;

/// <summary>Finds what may be there, and makes what isn't.</summary>
public static class SceneObjectExtensions
{
    /// <summary>Null only for no object.</summary>
    public static T? GetOrAddComponent<T>(this SceneObject? o) where T : Component => o is null ? null : o.Get<T>() ?? o.Add<T>();

    /// <summary>The first below an object, whatever the case of its name and the blanks around it.</summary>
    public static SceneObject? FindDescendant(this SceneObject root, string name) =>
        root.FindDescendant(o => o.Name.AsSpan().Trim().Equals(name.AsSpan().Trim(), StringComparison.OrdinalIgnoreCase));

    /// <summary>All below the first child come before the second child.</summary>
    public static SceneObject? FindDescendant(this SceneObject root, Predicate<SceneObject> isWanted)
    {
        foreach (var child in root.Children)
            if ((isWanted(child) ? child : child.FindDescendant(isWanted)) is { } found)
                return found;
        return null;
    }
}
