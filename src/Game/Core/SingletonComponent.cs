using Engine;

namespace LanternBeat.Core;

/// <summary>Base class for a service that several scenes may contain. The first one is kept, later ones remove themselves.</summary>
/// <typeparam name="T">The service itself.</typeparam>
public abstract class SingletonComponent<T> : Component where T : SingletonComponent<T>
{
    private static T? instance;

    /// <summary>Null if the program is quitting and there is no instance: then none is created any more.</summary>
    public static T Instance
    {
        get
        {
            if (Services.Current(instance) is { } current)
                return current;
            instance = Services.FindAll<T>().FirstOrDefault();
            if (instance is null && !Application.IsQuitting)
                instance = new SceneObject(typeof(T).FullName!, Scenes.Permanent).Add<T>();
            if (instance is not null)
                Services.Keep(instance);
            return instance!;
        }
    }

    protected override void OnCreate()
    {
        if (Services.Current(instance) is null)
        {
            instance = (T)this;
            Services.Keep(this);
        }
        else if (instance != this)
        {
            Object.Remove(this);
        }
    }
}
