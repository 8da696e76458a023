using Engine;

namespace LanternBeat.Ui;

/// <summary>On a pooled object that finds its own way back.</summary>
public class PoolItemComponent : Component
{
    /// <summary>The pool that made the object.</summary>
    public SceneObjectPool? pool;
}
