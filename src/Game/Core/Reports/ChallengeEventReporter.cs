/*
 * Each public method picks an event name and hands both ids to Report, which builds the text and
 * logs it through AnalyticsLog. Nothing is stored or checked here.
 */
namespace LanternBeat.Core;

/// <summary>Reports what happens in a challenge, together with the achievement that is being played for.</summary>
public sealed class ChallengeEventReporter
{
    public void ReportStarted(string challengeId, string achievementId) => Report("OnStartedChallenge", challengeId, achievementId);

    public void ReportCollected(string challengeId, string achievementId) => Report("OnChallengeCollected", challengeId, achievementId);

    public void ReportWatchAdsToGetOver(string challengeId, string achievementId) => Report("OnWatchAdsToGetOver", challengeId, achievementId);

    public void ReportWatchAdsToPlay(string challengeId, string achievementId) => Report("OnWatchAdsToPlay", challengeId, achievementId);

    /// <summary>
    /// Shares its event name with ReportBrokenAtEnd; only the suffix after the achievement's id
    /// tells the two apart.
    /// </summary>
    public void ReportBrokenWhilePlaying(string challengeId, string achievementId) => Report("OnBrokeChallenge", challengeId, $"{achievementId}:playing");

    public void ReportBrokenAtEnd(string challengeId, string achievementId) => Report("OnBrokeChallenge", challengeId, $"{achievementId}:endGame");

    /// <summary>
    /// With "OnStartedChallenge", "c1" and "a1" this logs IChallengeEvent:OnStartedChallenge:c1:a1.
    /// Colons separate the parts, so one inside an id would add a part.
    /// </summary>
    private static void Report(string what, string challengeId, string achievementId) =>
        AnalyticsLog.ReportEvent($"IChallengeEvent:{what}:{challengeId}:{achievementId}");
}
