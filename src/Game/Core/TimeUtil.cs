using System.Globalization;

namespace LanternBeat.Core;

/// <summary>The clock of all that happens daily. While the debug flag is on it can be set to another day.</summary>
public static class TimeUtil
{
    private static DateTime LocalTime => DateTime.UtcNow.ToLocalTime();

    public static DateTime GetNow() => PlayerProgressStore.IsDebugMode ? LocalTime + PlayerProgressStore.GetDebugOffsetTime() : LocalTime;

    /// <summary>The clock goes on from this time.</summary>
    public static void SetDebugTime(DateTime dateTime) =>
        PlayerProgressStore.SetDebugOffsetTime((dateTime - LocalTime).Ticks.ToString(CultureInfo.InvariantCulture));

    public static void ClearDebugTimeOffset() => PlayerProgressStore.SetDebugOffsetTime("");
}

/// <summary>A day, as the public time service tells it.</summary>
public sealed record TimeData(int year, int month, int day);
