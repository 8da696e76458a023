using System.Globalization;
using Engine;

namespace LanternBeat.Core;

/// <summary>Times as the stores keep them: the same in every language.</summary>
public static class StoredDate
{
    private const string ToTheMinute = "MM/dd/yyyy HH:mm";
    private const string ToTheSecond = "MM/dd/yyyy HH:mm:ss";

    private static readonly string[] Formats = [ToTheMinute, ToTheSecond];

    public static string Write(DateTime time, bool withSeconds = false) =>
        time.ToString(withSeconds ? ToTheSecond : ToTheMinute, CultureInfo.InvariantCulture);

    /// <summary>Null for an empty text, and for one that nobody can read.</summary>
    public static DateTime? Read(string text)
    {
        if (text.Length == 0)
            return null;
        if (DateTime.TryParseExact(text, Formats, CultureInfo.InvariantCulture, DateTimeStyles.None, out var time))
            return time;
        Log.Warning($"This is no date: '{text}'");
        return null;
    }

    /// <summary>When something was cached. Unlike the days of a calendar this must not move with the player: it is kept as UTC.</summary>
    public static string WriteStamp(DateTime time) => Write(time.ToUniversalTime());

    /// <param name="stamp">Of <see cref="WriteStamp"/>.</param>
    /// <param name="hours">Older than that is expired. So is what comes from the future: a clock was wrong, and nobody knows how old it is.</param>
    /// <param name="missing">The answer for no stamp, or none that can be read.</param>
    public static bool IsExpired(string stamp, int hours, bool missing = true)
    {
        if (HoursSince(stamp) is not { } age)
            return missing;
        return age > hours || age < 0;
    }

    /// <summary>Null for no stamp, or none that can be read.</summary>
    public static double? HoursSince(string stamp) => (DateTime.UtcNow - Read(stamp))?.TotalHours;
}
