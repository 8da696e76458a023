using Engine;

namespace LanternBeat.Gameplay;

/// <summary>Base class for a list of objects that are updated in every frame.</summary>
/// <typeparam name="T">Type of the objects.</typeparam>
public abstract class BaseObjectUpdateManager<T> : Component where T : class
{
    public List<T> objects = [];

    private readonly List<T> served = [];

    public void AddObject(T item)
    {
        if (!objects.Contains(item))
            objects.Add(item);
    }

    public void RemoveObject(T item) => objects.Remove(item);

    /// <summary>Called in every frame for each object.</summary>
    protected abstract void Serve(T item);

    protected override void OnUpdate()
    {
        // A copy, because objects may be added or removed while others are updated.
        served.Clear();
        served.AddRange(objects);
        for (int i = 0; i < served.Count; i++)
            Serve(served[i]);
    }
}
