namespace LanternBeat.Core;

/// <summary>How a condition compares two numbers. Data files use these names.</summary>
public enum ComparisonKind
{
    EQUALS = 0,
    LESS_THAN = 1,
    MORE_THAN = 2,
}
