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

    /// <summary>Files are written once for every language. Null for a date that nobody can read: it starts and ends nothing.</summary>
    public static DateTime? Date(string text) => DateTime.TryParse(text, CultureInfo.InvariantCulture, out var date) ? date : null;
}
