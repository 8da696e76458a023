using Engine;

namespace LanternBeat.Ui;

/// <summary>Shows its object if all conditions hold when the scene begins.</summary>
[ForStages]
public sealed class ObjectEnableManager : Component
{
    public List<BaseObjectEnableCondition> objectEnables = [];

    protected override void OnStart() => SetActive(objectEnables.TrueForAll(static condition => condition.IsEnabled()));
}
