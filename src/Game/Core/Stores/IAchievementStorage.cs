namespace LanternBeat.Core;

/// <summary>How far achievements have got, and which are collected.</summary>
public interface IAchievementStorage : IApplicationStorage
{
    /// <summary>Songs of a week played without a miss. All achievements share the list.</summary>
    IReadOnlyList<string> GetNoMissedSongs(string achievementId, int week);

    /// <summary>The list after adding.</summary>
    IReadOnlyList<string> AddNoMissedSong(string achievementId, int week, string songId);

    void RemoveNoMissedSong(string achievementId, int week, string songId);

    int GetAchievementCounter(string id);

    void IncreaseAchievementCounter(string id);

    void SetAchievementCollected(string id);

    bool IsAchievementCollected(string id);
}
