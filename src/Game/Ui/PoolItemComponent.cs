using Engine;

namespace LanternBeat.Ui;

/// <summary>For pooled objects that return to their pool by themselves.</summary>
public class PoolItemComponent : Component
{
    /// <summary>Set by the pool that created the object.</summary>
    public SceneObjectPool? pool;
}
