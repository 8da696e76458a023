using Engine;

namespace LanternBeat.Gameplay;

/// <summary>Tells objects every beat of a steady tempo.</summary>
public class BPMTick : Component
{
    public int bpm = 100;

    public float timePerBeat { get; protected set; }

    /// <summary>The next beat to announce.</summary>
    public int beatIndex { get; protected set; }

    /// <summary>A quarter of a beat, in seconds.</summary>
    public float stepCrochet => timePerBeat * 0.25f;

    public void Add(SceneObject? o) { }

    public void AddRange(List<SceneObject> objects) { }

    public void Remove(SceneObject? o) { }

    public void TickAll(int bpm) { }
}
