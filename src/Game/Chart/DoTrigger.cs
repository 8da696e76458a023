using Engine;

namespace LanternBeat.Chart;

/// <summary>Something that a stage does when it is told to.</summary>
public class DoTrigger : Component
{
    public virtual void Trigger()
    {
    }
}
