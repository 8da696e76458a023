using Engine;

namespace LanternBeat.Chart;

/// <summary>Keeps the objects that are served in every frame.</summary>
/// <typeparam name="T">What is served.</typeparam>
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

    /// <summary>Called for each in every frame.</summary>
    protected abstract void Serve(T item);

    protected override void OnUpdate()
    {
        // Those who are served may come and go meanwhile.
        served.Clear();
        served.AddRange(objects);
        for (int i = 0; i < served.Count; i++)
            Serve(served[i]);
    }
}
