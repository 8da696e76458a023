namespace LanternBeat.Core;

/// <summary>How far achievements have got, and which are collected.</summary>
public interface IAchievementStorage : IApplicationStorage
{
    /// <summary>Songs of a week that were played without more misses than the achievement allows.</summary>
    IReadOnlyList<string> GetNoMissedSongs(string achievementId, string weekId);

    /// <summary>The list after adding.</summary>
    IReadOnlyList<string> AddNoMissedSong(string achievementId, string weekId, string songId);

    void RemoveNoMissedSong(string achievementId, string weekId, string songId);

    int GetAchievementCounter(string id);

    void IncreaseAchievementCounter(string id);

    void SetAchievementCollected(string id);

    bool IsAchievementCollected(string id);
}
