using Engine;

namespace LanternBeat.Chart;

/// <summary>Something that a stage does when it is told to.</summary>
[ForStages]
public class DoTrigger : Component
{
    public virtual void Trigger()
    {
    }
}
