using Engine;

namespace LanternBeat.Core;

/// <summary>Logs what players do. Nothing of it leaves the computer.</summary>
public static class AnalyticsLog
{
    /// <param name="name">Its parts are separated by colons.</param>
    /// <param name="value">What was counted or measured.</param>
    public static void ReportEvent(string name, int? value = null) => Log.Info(value is null ? $"Event {name}" : $"Event {name} = {value}");

    /// <param name="step">Start, Complete or Fail.</param>
    /// <param name="level">Mode and song.</param>
    /// <param name="score">Null while there is none.</param>
    public static void ReportProgression(string step, string level, int? score = null) => ReportEvent($"{step}:{level}", score);
}
