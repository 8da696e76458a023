using Engine;
using LanternBeat.Core;

namespace LanternBeat.Menus;

/// <summary>Leads to the mode that it is named after, as long as that is offered.</summary>
public sealed class ModeTile : Component
{
    public ModeInfo Mode => ModeInfo.Of(Enum.Parse<GameMode>(Object.Name));

    protected override void OnStart()
    {
        RemoteConfig.ins?.onRemoteConfigLoad.Add(Refresh);
        Refresh();
    }

    protected override void OnDestroy() => RemoteConfig.ins?.onRemoteConfigLoad.Remove(Refresh);

    private void Refresh() => SetActive(Mode.IsOffered);
}
