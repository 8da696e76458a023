using System.Globalization;

namespace LanternBeat.Core;

/// <summary>The times at which draws, lanterns and events are open, as data files write them.</summary>
public static class Season
{
    /// <param name="startTime">The first moment. Empty if there is no beginning.</param>
    /// <param name="endTime">The first moment after the end. Empty if there is no end.</param>
    public static bool IsOn(string startTime, string endTime)
    {
        var now = TimeUtil.GetNow();
        return (startTime.Length == 0 || Date(startTime) is { } start && start <= now)
            && (endTime.Length == 0 || Date(endTime) is { } end && end > now);
    }

    /// <summary>
    /// Reads a date from a data file, in the same format for every language.
    /// Returns null if the text is no date; its season is then never on.
    /// </summary>
    public static DateTime? Date(string text) => DateTime.TryParse(text, CultureInfo.InvariantCulture, out var date) ? date : null;
}
