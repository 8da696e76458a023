using Engine;

namespace LanternBeat.Core;

/// <summary>A service that lives across scenes and is found, or made, by its type.</summary>
/// <typeparam name="T">The service itself.</typeparam>
public abstract class Singleton<T> : Component where T : Singleton<T>
{
    private static readonly Lock Gate = new();
    private static T? instance;

    /// <summary>Once the program is quitting none is made any more: then this may be null.</summary>
    public static T Instance
    {
        get
        {
            lock (Gate)
                return Services.Current(instance) ?? (instance = FindOrCreate())!;
        }
    }

    /// <summary>Called on an instance that nobody has put into a scene.</summary>
    protected virtual void Initialize() { }

    protected override void OnCreate() => instance = (T)this;

    private static T? FindOrCreate()
    {
        var found = Services.FindAll<T>();
        if (found.Count > 1)
        {
            Log.Error("[Singleton] Something went really wrong  - there should never be more than 1 singleton! Reopening the scene might fix it.");
            return found[0];
        }

        if (found.Count == 1)
        {
            Log.Info($"[Singleton] Using instance already created: {found[0].Object.Name}");
            Services.Keep(found[0]);
            return found[0];
        }

        return Application.IsQuitting ? null : Create();
    }

    private static T Create()
    {
        string name = $"(singleton) {typeof(T).FullName}";
        var created = new SceneObject(name, Scenes.Permanent).Add<T>();
        instance = created;   // what it sets up may ask for it
        created.Initialize();
        Log.Info($"[Singleton] An instance of {typeof(T)} is needed in the scene, so '{name}' was created and is kept across scene loads.");
        return created;
    }
}
