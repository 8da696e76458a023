using Engine;

namespace LanternBeat.Ui;

/// <summary>Base class for conditions of an <see cref="ObjectEnableManager"/>.</summary>
public abstract class BaseObjectEnableCondition : Component
{
    public abstract bool IsEnabled();
}
