namespace LanternBeat.Progression;

/// <summary>How conditions of achievements are coloured in texts.</summary>
public static class StatusColors
{
    public const string Fail = "#FF0000";
    public const string Pass = "#00FF00";
}
