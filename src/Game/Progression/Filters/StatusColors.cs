namespace LanternBeat.Progression;

/// <summary>Text colours for conditions that are met and for those that aren't.</summary>
public static class StatusColors
{
    public const string Fail = "#FF0000";
    public const string Pass = "#00FF00";

    public static string Paint(string line, bool isMet) => $"<color={(isMet ? Pass : Fail)}>{line}</color>";

    /// <summary>Paints a line of a result, and puts a tick or a cross before it.</summary>
    public static string Mark(string line, bool isMet) => Paint($"{(isMet ? '✔' : '✘')}  {line}", isMet);

    /// <summary>Returns the lines with lighter colours, which can be read on a dark background.</summary>
    public static string OnDark(string lines) =>
        lines.Replace(Fail, "#FF8A8A", StringComparison.Ordinal).Replace(Pass, "#8EEA74", StringComparison.Ordinal);
}
