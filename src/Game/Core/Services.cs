using Engine;

namespace LanternBeat.Core;

/// <summary>How services are found and outlive their scene.</summary>
internal static class Services
{
    /// <summary>The component unless it is destroyed, or left over from another run of the game.</summary>
    public static T? Current<T>(T? component) where T : Component =>
        component.Alive() is { } alive && (alive.Object.IsIn(Scenes.Permanent) || alive.Object.IsIn(Scenes.Root)) ? alive : null;

    public static List<T> FindAll<T>() where T : Component
    {
        var found = new List<T>();
        Scenes.Root.GetAllBelow(found);
        Scenes.Permanent.GetAllBelow(found);
        return found;
    }

    /// <summary>Moves the object of a component to where no scene change reaches it.</summary>
    public static void Keep(Component component)
    {
        if (!component.Object.IsIn(Scenes.Permanent))
            component.Object.SetParent(Scenes.Permanent, stayInPlace: true);
    }
}
