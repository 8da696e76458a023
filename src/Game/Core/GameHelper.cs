
/*
 * Formats numbers and waiting times for display and looks up texts regardless of case, keeping no
 * state.
 */
namespace LanternBeat.Core;

public static class GameHelper
{
    public static string FormatThousands(double number) => TextUtil.FormatThousands(number);

    /// <summary>For waiting times: 40sec, 1h 2m 5sec.</summary>
    public static string FormatDuration(int seconds)
    {
        // Negative times count as 0. Units that are zero are left out, except seconds: 3605 gives
        // "1h 5sec", 0 gives "0sec".
        var time = TimeSpan.FromSeconds(Math.Max(seconds, 0));
        string days = time.Days > 0 ? $"{time.Days}d " : "";
        string hours = time.Hours > 0 ? $"{time.Hours}h " : "";
        string minutes = time.Minutes > 0 ? $"{time.Minutes}m " : "";
        return $"{days}{hours}{minutes}{time.Seconds}sec";
    }

    public static bool ContainsIgnoreCase(IEnumerable<string> texts, string text) => texts.Contains(text, StringComparer.OrdinalIgnoreCase);
}
