using Engine;

namespace LanternBeat.Core;

/// <summary>Finds services, and keeps them when the scene changes.</summary>
internal static class Services
{
    /// <summary>Returns the component, or null if it is destroyed or left over from another run of the game.</summary>
    public static T? Current<T>(T? component) where T : Component =>
        component.Alive() is { } alive && (alive.Object.IsIn(Scenes.Permanent) || alive.Object.IsIn(Scenes.Root)) ? alive : null;

    public static List<T> FindAll<T>() where T : Component
    {
        var found = new List<T>();
        Scenes.Root.GetAllBelow(found);
        Scenes.Permanent.GetAllBelow(found);
        return found;
    }

    /// <summary>Moves the component's object to where scene changes don't destroy it.</summary>
    public static void Keep(Component component)
    {
        if (!component.Object.IsIn(Scenes.Permanent))
            component.Object.SetParent(Scenes.Permanent, stayInPlace: true);
    }
}
