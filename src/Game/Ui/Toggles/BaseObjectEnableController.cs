using Engine;
using LanternBeat.Core;

namespace LanternBeat.Ui;

/// <summary>Shows or hides its object by a remote setting, each time the remote values are loaded.</summary>
public abstract class BaseObjectEnableController : Component
{
    /// <summary>The feature whose remote value decides.</summary>
    public FeatureToggle name;

    /// <summary>Used while there is no such remote value.</summary>
    public int DEFAULT = 1;

    /// <summary>Name of a whole number in <see cref="GameConfig"/> that replaces <see cref="DEFAULT"/> when the object starts. Unknown names are ignored.</summary>
    public string defaultVariableName = "";

    /// <summary>Further conditions, all of which must hold.</summary>
    public List<BaseObjectEnableCondition> othersObjectEnableCondition = [];

    public bool IsObjectEnabled() =>
        IsOn(RemoteConfig.GetRemoteInt(name, DEFAULT))
        && othersObjectEnableCondition.TrueForAll(static condition => condition.IsEnabled());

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
