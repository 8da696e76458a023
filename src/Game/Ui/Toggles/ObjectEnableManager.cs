using Engine;

namespace LanternBeat.Ui;

/// <summary>Decides at the start of a scene whether its object is shown: all conditions must be true.</summary>
[ForStages]
public sealed class ObjectEnableManager : Component
{
    public List<BaseObjectEnableCondition> objectEnables = [];

    protected override void OnStart() => SetActive(objectEnables.TrueForAll(static condition => condition.IsEnabled()));
}
