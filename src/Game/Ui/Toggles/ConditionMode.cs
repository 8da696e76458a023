namespace LanternBeat.Ui;

/// <summary>How several conditions count together.</summary>
public enum ConditionMode
{
    AND = 0,
    OR = 1,
}
