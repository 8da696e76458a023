namespace LanternBeat.Progression;

/// <summary>How conditions of achievements are coloured in texts.</summary>
public static class StatusColors
{
    public const string Fail = "#FF0000";
    public const string Pass = "#00FF00";

    /// <summary>The same lines where they can be read on dark ground.</summary>
    public static string OnDark(string lines) =>
        lines.Replace(Fail, "#FF8A8A", StringComparison.Ordinal).Replace(Pass, "#8EEA74", StringComparison.Ordinal);
}
