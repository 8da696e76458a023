/*
 * Stores challenge progress as number flags in preferences, where exactly 1 means set. An
 * achievement that is got over and one got over by ads have separate keys, so setting or resetting
 * one leaves the other alone. The flag for all challenges isn't consulted by the other checks, so
 * callers have to ask for it themselves.
 */
namespace LanternBeat.Core;

/// <inheritdoc cref="IChallengeStorage"/>
public sealed class ChallengeStorage : PrefsStorage, IChallengeStorage
{
    private const string AllUnlockedKey = "UnlockAllChallengeKey";

    public void SetGotOver(string challengeId, string achievementId) => SetValue(Key(challengeId, achievementId), 1);

    public bool IsGotOver(string challengeId, string achievementId) => IsSet(Key(challengeId, achievementId));

    public void SetGotOverByAds(string challengeId, string achievementId) => SetValue(AdsKey(challengeId, achievementId), 1);

    public bool IsGotOverByAds(string challengeId, string achievementId) => IsSet(AdsKey(challengeId, achievementId));

    public void ResetGotOverByAds(string challengeId, string achievementId) => SetValue(AdsKey(challengeId, achievementId), 0);

    public void UnlockAllChallenges() => SetValue(AllUnlockedKey, 1);

    public bool IsAllChallengesUnlocked() => IsSet(AllUnlockedKey);

    private bool IsSet(string key) => GetValue(key, 0) == 1;

    /// <summary>
    /// Stored progress is found by this exact text, so changing it would lose what players have
    /// reached.
    /// </summary>
    private static string Key(string challengeId, string achievementId) => $"ChallengeStorage_GetOver_{challengeId}_{achievementId}";

    private static string AdsKey(string challengeId, string achievementId) => $"ChallengeStorage_GetOverByAds_{challengeId}_{achievementId}";
}
