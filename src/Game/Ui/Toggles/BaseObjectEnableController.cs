using Engine;
using LanternBeat.Core;

namespace LanternBeat.Ui;

/// <summary>Shows or hides its object by a remote setting, each time the remote values are loaded.</summary>
public abstract class BaseObjectEnableController : Component
{
    /// <summary>Name of a whole number in <see cref="GameConfig"/>.</summary>
    public string name;

    /// <summary>Further conditions, all of which must hold.</summary>
    public List<BaseObjectEnableCondition> othersObjectEnableCondition = [];

    public bool IsObjectEnabled() =>
        IsOn(ConfigTable.FindInt(name) ?? throw new InvalidOperationException($"GameConfig has no whole number \"{name}\"."))
        && othersObjectEnableCondition.TrueForAll(static condition => condition.IsEnabled());

    public void ApplyEnabled() => SetActive(IsObjectEnabled());

    protected abstract bool IsOn(int value);

    protected override void OnStart()
    {
        RemoteConfig.ins?.onRemoteConfigLoad.Add(ApplyEnabled);
        ApplyEnabled();
    }

    protected override void OnDestroy() => RemoteConfig.ins?.onRemoteConfigLoad.Remove(ApplyEnabled);
}
