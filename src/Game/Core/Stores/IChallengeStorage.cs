/*
 * Keeps two independent marks for each pair of challenge and achievement, of which the one for ads
 * has its own reset, and a single switch for all challenges.
 */
namespace LanternBeat.Core;

/// <summary>Remembers which achievements of the challenge road are met.</summary>
public interface IChallengeStorage : IApplicationStorage
{
    void SetGotOver(string challengeId, string achievementId);

    bool IsGotOver(string challengeId, string achievementId);

    void SetGotOverByAds(string challengeId, string achievementId);

    bool IsGotOverByAds(string challengeId, string achievementId);

    void ResetGotOverByAds(string challengeId, string achievementId);

    void UnlockAllChallenges();

    bool IsAllChallengesUnlocked();
}
