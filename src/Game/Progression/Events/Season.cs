using System.Globalization;
using LanternBeat.Core;

namespace LanternBeat.Progression;

/// <summary>When draws, lanterns and events are open, as their files write it.</summary>
public static class Season
{
    /// <param name="startTime">The first moment; empty: without beginning.</param>
    /// <param name="endTime">The first moment after it; empty: without end.</param>
    public static bool IsOn(string startTime, string endTime)
    {
        var now = TimeUtil.GetNow();
        return (startTime.Length == 0 || Date(startTime) is { } start && start <= now)
            && (endTime.Length == 0 || Date(endTime) is { } end && end > now);
    }

    // Files are written once for every language. A date that nobody can read starts and ends nothing.
    private static DateTime? Date(string text) => DateTime.TryParse(text, CultureInfo.InvariantCulture, out var date) ? date : null;
}
