using Engine;
using LanternBeat.Core;
using LanternBeat.Ui;

namespace LanternBeat.Gameplay;

/// <summary>True in the listed game modes, or in all others if <see cref="notInMode"/> is set.</summary>
[ForStages]
public sealed class ObjectEnableByGameModeCondition : BaseObjectEnableCondition
{
    public List<GameMode> gameModes = [];
    public bool notInMode;

    public override bool IsEnabled() => gameModes.Contains(PlaySetup.Current.Mode) != notInMode;
}
