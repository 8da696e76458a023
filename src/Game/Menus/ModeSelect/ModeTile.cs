using Engine;
using LanternBeat.Core;

namespace LanternBeat.Menus;

/// <summary>Button for the mode that its object is named after. It is hidden while that mode isn't offered.</summary>
public sealed class ModeTile : Component
{
    public ModeInfo Mode => ModeInfo.Of(Enum.Parse<GameMode>(Object.Name));

    protected override void OnStart()
    {
        RemoteConfig.ins?.onRemoteConfigLoad.Add(Refresh);
        Refresh();
    }

    protected override void OnDestroy() => RemoteConfig.ins?.onRemoteConfigLoad.Remove(Refresh);

    private void Refresh()
    {
        SetActive(Mode.IsOffered);
        var row = Object.Parent!;
        row.SetActive(row.Children.Any(static tile => tile.IsActive));   // an empty row would leave a gap
    }
}
