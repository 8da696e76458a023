using Engine;
using LanternBeat.Core;

namespace LanternBeat.Menus;

/// <summary>Says which version this is.</summary>
public sealed class GameVersionInfo : Component
{
    public Text gameVersionText;

    protected override void OnStart() => gameVersionText.Set("version " + GameConfig.GAME_VERSION_STR);
}
