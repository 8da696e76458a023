using Engine;

namespace LanternBeat.Ui;

/// <summary>Finds what may be there, and makes what isn't.</summary>
public static class SceneObjectExtensions
{
    /// <summary>Null only for no object.</summary>
    public static T? GetOrAddComponent<T>(this SceneObject? o) where T : Component => o is null ? null : o.Get<T>() ?? o.Add<T>();

    /// <summary>The child of a name, or without a parent the object at the top of the scene; a new one if there is none.</summary>
    /// <param name="name">Of the object.</param>
    /// <param name="parent">Where it lies.</param>
    /// <param name="template">Cloned instead of beginning empty.</param>
    public static SceneObject FindOrCreateChild(string name, SceneObject? parent = null, SceneObject? template = null)
    {
        parent ??= Scenes.Root;
        if (parent.Child(name) is { } known)
            return known;
        var made = template?.Clone(parent) ?? new SceneObject(name, parent);
        made.Name = name;
        return made;
    }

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
