using Engine;
using LanternBeat.Core;

namespace LanternBeat.Ui;

/// <summary>Shows or hides its object by remote configuration, each time that has been loaded.</summary>
public abstract class BaseObjectEnableController : Component
{
    /// <summary>Counts while nothing else was sent.</summary>
    public int DEFAULT = 1;
    public FeatureToggle name;

    /// <summary>The setting of <see cref="GameConfig"/> to take instead of it, as it is when the scene begins.</summary>
    public string defaultVariableName = "";

    /// <summary>All of them must hold.</summary>
    public List<BaseObjectEnableCondition> othersObjectEnableCondition = [];

    public bool IsObjectEnabled() =>
        IsOn(RemoteConfig.GetRemoteInt(GameUtils.GetEnumDescription(name), DEFAULT)) && othersObjectEnableCondition.TrueForAll(static condition => condition.IsEnabled());

    public void ApplyEnabled() => SetActive(IsObjectEnabled());

    protected abstract bool IsOn(int value);

    protected override void OnStart()
    {
        DEFAULT = ConfigTable.FindInt(defaultVariableName) ?? DEFAULT;
        RemoteConfig.ins?.onRemoteConfigLoad.Add(ApplyEnabled);
        ApplyEnabled();
    }

    protected override void OnDestroy() => RemoteConfig.ins?.onRemoteConfigLoad.Remove(ApplyEnabled);
}
