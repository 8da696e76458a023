namespace LanternBeat.Core;

/// <summary>How a condition compares two numbers. Conditions in data files name these.</summary>
public enum ComparisonKind
{
    EQUALS = 0,
    LESS_THAN = 1,
    MORE_THAN = 2,
}
