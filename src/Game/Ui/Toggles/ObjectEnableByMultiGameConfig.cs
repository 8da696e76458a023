using Engine;
using LanternBeat.Core;

namespace LanternBeat.Ui;

/// <summary>True if all listed settings are on, or any of them, as <see cref="conditionMode"/> says.</summary>
[ForStages]
public sealed class ObjectEnableByMultiGameConfig : BaseObjectEnableCondition
{
    /// <summary>Names of whole numbers in <see cref="GameConfig"/>. Unknown names are ignored.</summary>
    public List<string> gameConfigVariableName = [];
    public ConditionMode conditionMode;

    public override bool IsEnabled() => conditionMode switch
    {
        ConditionMode.AND => gameConfigVariableName.TrueForAll(static name => ConfigTable.FindInt(name) is not < 1),
        ConditionMode.OR => gameConfigVariableName.Exists(static name => ConfigTable.FindInt(name) > 0),
        _ => true,
    };
}
