using Engine;

namespace LanternBeat.Ui;

/// <summary>Base class for something that a stage does when it is triggered.</summary>
[ForStages]
public class DoTrigger : Component
{
    public virtual void Trigger()
    {
    }
}
