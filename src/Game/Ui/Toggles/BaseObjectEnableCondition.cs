using Engine;

namespace LanternBeat.Ui;

/// <summary>A further condition for an object that configuration shows or hides.</summary>
public abstract class BaseObjectEnableCondition : Component
{
    public abstract bool IsEnabled();
}
