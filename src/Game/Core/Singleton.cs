using Engine;

namespace LanternBeat.Core;

/// <summary>Base class for a service that outlives scenes. <see cref="Instance"/> finds or creates it.</summary>
/// <typeparam name="T">The service itself.</typeparam>
public abstract class Singleton<T> : Component where T : Singleton<T>
{
    private static readonly Lock Gate = new();
    private static T? instance;

    /// <summary>Null if the program is quitting and there is no instance: then none is created any more.</summary>
    public static T Instance
    {
        get
        {
            lock (Gate)
                return Services.Current(instance) ?? (instance = FindOrCreate())!;
        }
    }

    /// <summary>Called if <see cref="Instance"/> has created the service, and not a scene.</summary>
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
        instance = created;   // Initialize may need it already
        created.Initialize();
        Log.Info($"[Singleton] An instance of {typeof(T)} is needed in the scene, so '{name}' was created and is kept across scene loads.");
        return created;
    }
}
