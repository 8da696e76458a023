/*
 * Holds debug settings in static fields, so they last only as long as the process.
 */
using System.Globalization;

namespace LanternBeat.Core;

public static class PlayerProgressStore
{
    private static string debugOffset = "";

    public static bool IsDebugMode { get; set; }

    /// <summary>
    /// The text counts ticks of 100 ns: "10000000" is one second. Text that is no whole number
    /// means no offset.
    /// </summary>
    public static TimeSpan GetDebugOffsetTime() =>
        long.TryParse(debugOffset, CultureInfo.InvariantCulture, out long ticks) ? new TimeSpan(ticks) : TimeSpan.Zero;

    public static void SetDebugOffsetTime(string text) => debugOffset = text;
}
