using System.Globalization;
using Engine;

namespace LanternBeat.Core;

/// <summary>Writes and reads dates for the stores, in one format for all languages.</summary>
public static class StoredDate
{
    private const string ToTheMinute = "MM/dd/yyyy HH:mm";
    private const string ToTheSecond = "MM/dd/yyyy HH:mm:ss";

    private static readonly string[] Formats = [ToTheMinute, ToTheSecond];

    public static string Write(DateTime time, bool withSeconds = false) =>
        time.ToString(withSeconds ? ToTheSecond : ToTheMinute, CultureInfo.InvariantCulture);

    /// <summary>Returns null if the text is empty or isn't a date.</summary>
    public static DateTime? Read(string text)
    {
        if (text.Length == 0)
            return null;
        if (DateTime.TryParseExact(text, Formats, CultureInfo.InvariantCulture, DateTimeStyles.None, out var time))
            return time;
        Log.Warning($"This is no date: '{text}'");
        return null;
    }

    /// <summary>Writes when something was cached. This is UTC, so that the age stays right when the player travels.</summary>
    public static string WriteStamp(DateTime time) => Write(time.ToUniversalTime());

    /// <param name="stamp">A text from <see cref="WriteStamp"/>.</param>
    /// <param name="hours">Older stamps are expired. So are those from the future: the clock was wrong, and their age is unknown.</param>
    /// <param name="missing">Returned if there is no stamp, or none that can be read.</param>
    public static bool IsExpired(string stamp, int hours, bool missing = true)
    {
        if (HoursSince(stamp) is not { } age)
            return missing;
        return age > hours || age < 0;
    }

    /// <summary>Returns null if there is no stamp, or none that can be read.</summary>
    public static double? HoursSince(string stamp) => (DateTime.UtcNow - Read(stamp))?.TotalHours;
}
