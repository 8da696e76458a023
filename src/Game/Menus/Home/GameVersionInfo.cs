using Engine;
using LanternBeat.Core;

namespace LanternBeat.Menus;

/// <summary>Shows the version of the game.</summary>
public sealed class GameVersionInfo : Component
{
    public Text gameVersionText;

    protected override void OnStart() => gameVersionText.Set("version " + GameConfig.GAME_VERSION_STR);
}
