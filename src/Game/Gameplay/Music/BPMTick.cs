using Engine;

namespace LanternBeat.Gameplay;

/// <summary>Notifies objects of every beat.</summary>
public class BPMTick : Component
{
    public int bpm = 100;

    private readonly List<SceneObject> listTick = [];

    public float timePerBeat { get; protected set; }

    /// <summary>Index of the next beat to announce.</summary>
    public int beatIndex { get; protected set; }

    public float elapsedTime { get; private set; }

    /// <summary>A quarter of a beat, in seconds.</summary>
    public float stepCrochet => timePerBeat * 0.25f;

    public float SecondsPerBeat => 60f / Math.Max(1, bpm);

    /// <summary>Registers an object for the beat. Objects without an <see cref="IBeatTickable"/> are ignored.</summary>
    public void Add(SceneObject? o)
    {
        if (o?.Get<IBeatTickable>() is not null && !listTick.Contains(o))
            listTick.Add(o);
    }

    public void AddRange(List<SceneObject> objects)
    {
        for (int i = 0; i < objects.Count; i++)
            Add(objects[i]);
    }

    public void Remove(SceneObject? o)
    {
        if (o is not null)
            listTick.Remove(o);
    }

    public void TickAll(int bpm)
    {
        for (int i = 0; i < listTick.Count; i++)
            if (listTick[i].ActiveInScene)
                listTick[i].Get<IBeatTickable>()?.Tick(bpm);
    }

    protected override void OnStart() => timePerBeat = SecondsPerBeat;

    protected override void OnUpdate()
    {
        timePerBeat = SecondsPerBeat;
        elapsedTime += Time.Delta;
        if (elapsedTime <= timePerBeat * beatIndex)
            return;
        beatIndex = BeatAt(elapsedTime) + 1;
        TickAll(bpm);
    }

    protected int BeatAt(float seconds) => (int)(seconds / SecondsPerBeat);
}
