namespace LanternBeat.Ui;

/// <summary>How several conditions are combined.</summary>
public enum ConditionMode
{
    AND = 0,
    OR = 1,
}
