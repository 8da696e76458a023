using Engine;

using LanternBeat.Core;
using LanternBeat.Menus;

namespace LanternBeat.Ui;

/// <summary>Holds in some modes of the game, or in all others.</summary>
[ForStages]
public sealed class ObjectEnableByGameModeCondition : BaseObjectEnableCondition
{
    public List<GameMode> gameModes = [];
    public bool notInMode;

    public override bool IsEnabled() => gameModes.Contains(LevelController.ins.gameMode) != notInMode;
}
