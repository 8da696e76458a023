namespace LanternBeat.Core;

/// <summary>Progress of the achievements, and which of them were collected.</summary>
public interface IAchievementStorage : IApplicationStorage
{
    /// <summary>Returns the songs of a week that were played with no more misses than the achievement allows.</summary>
    IReadOnlyList<string> GetNoMissedSongs(string achievementId, string weekId);

    /// <summary>Adds a song and returns the new list.</summary>
    IReadOnlyList<string> AddNoMissedSong(string achievementId, string weekId, string songId);

    void RemoveNoMissedSong(string achievementId, string weekId, string songId);

    int GetAchievementCounter(string id);

    void IncreaseAchievementCounter(string id);

    void SetAchievementCollected(string id);

    bool IsAchievementCollected(string id);
}
