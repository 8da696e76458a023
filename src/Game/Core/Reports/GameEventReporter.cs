namespace LanternBeat.Core;

public sealed class GameEventReporter
{
    public void ReportValueEvent(string name, int value) => AnalyticsLog.ReportEvent(name, value);

    public void ReportAchievementCollected(string id) => AnalyticsLog.ReportEvent($"ICustomGameEvent:OnCollectedAchievement:{id}");

    /// <param name="level">The mode's name, "_song_index_" and the number of the song.</param>
    public void ReportProgressionStart(string level) => AnalyticsLog.ReportProgression("Start", level);

    public void ReportProgressionComplete(string level, int score) => AnalyticsLog.ReportProgression("Complete", level, score);

    public void ReportProgressionFail(string level, int score) => AnalyticsLog.ReportProgression("Fail", level, score);

    /// <summary>Reports a download that the main server didn't have.</summary>
    public void ReportDownloadFromBackup(string text) => AnalyticsLog.ReportEvent($"Download:SongData:FromBackup:{text}");
}
