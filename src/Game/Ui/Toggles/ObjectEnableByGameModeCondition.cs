using Engine;

using LanternBeat.Core;
using LanternBeat.Menus;

namespace LanternBeat.Ui;

/// <summary>True in the listed game modes, or in all others if <see cref="notInMode"/> is set.</summary>
[ForStages]
public sealed class ObjectEnableByGameModeCondition : BaseObjectEnableCondition
{
    public List<GameMode> gameModes = [];
    public bool notInMode;

    public override bool IsEnabled() => gameModes.Contains(LevelController.ins.gameMode) != notInMode;
}
