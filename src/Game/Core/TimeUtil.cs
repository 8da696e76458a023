using System.Globalization;

namespace LanternBeat.Core;

/// <summary>The clock for everything that happens daily. In debug mode it can be set to another time.</summary>
public static class TimeUtil
{
    private static DateTime LocalTime => DateTime.UtcNow.ToLocalTime();

    public static DateTime GetNow() => PlayerProgressStore.IsDebugMode ? LocalTime + PlayerProgressStore.GetDebugOffsetTime() : LocalTime;

    /// <summary>Returns how much time passes between two local times. If the clocks change meanwhile, it isn't their difference.</summary>
    /// <param name="zone">Null for the player's own.</param>
    public static TimeSpan Between(DateTime from, DateTime to, TimeZoneInfo? zone = null)
    {
        zone ??= TimeZoneInfo.Local;
        return to - from - (zone.GetUtcOffset(to) - zone.GetUtcOffset(from));
    }

    /// <summary>Sets the clock, which then goes on from this time.</summary>
    public static void SetDebugTime(DateTime dateTime) =>
        PlayerProgressStore.SetDebugOffsetTime((dateTime - LocalTime).Ticks.ToString(CultureInfo.InvariantCulture));

    public static void ClearDebugTimeOffset() => PlayerProgressStore.SetDebugOffsetTime("");
}

/// <summary>A date, as the time service on the web sends it.</summary>
public sealed record TimeData(int year, int month, int day);
