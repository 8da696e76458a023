using Engine;

using LanternBeat.Core;

namespace LanternBeat.Ui;

/// <summary>Holds if all of some settings are on, or any of them.</summary>
[ForStages]
public sealed class ObjectEnableByMultiGameConfig : BaseObjectEnableCondition
{
    /// <summary>Whole numbers of <see cref="GameConfig"/>; unknown names don't count.</summary>
    public List<string> gameConfigVariableName = [];
    public ConditionMode conditionMode;

    public override bool IsEnabled() => conditionMode switch
    {
        ConditionMode.AND => gameConfigVariableName.TrueForAll(static name => ConfigTable.FindInt(name) is not < 1),
        ConditionMode.OR => gameConfigVariableName.Exists(static name => ConfigTable.FindInt(name) > 0),
        _ => true,
    };
}
