using Engine;

namespace LanternBeat.Chart;

/// <summary>Base class for something that a stage does when it is triggered.</summary>
[ForStages]
public class DoTrigger : Component
{
    public virtual void Trigger()
    {
    }
}
