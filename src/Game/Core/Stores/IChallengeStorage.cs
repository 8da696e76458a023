namespace LanternBeat.Core;

/// <summary>Which achievements of the challenges on the road map are met.</summary>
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
