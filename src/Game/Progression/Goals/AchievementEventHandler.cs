using Engine;
using LanternBeat.Core;
using LanternBeat.Gameplay;

namespace LanternBeat.Progression;

/// <summary>Checks all goals after each play and event. It lives as long as the program.</summary>
[HandlesActivity(typeof(FinishedSongActivity), typeof(GameResultActivity), typeof(ActionEventActivity))]
public sealed class AchievementEventHandler : Component, IGameActivityHandler, IDisposable
{
    /// <summary>Delay before rewards are announced, so that the goals themselves are seen first.</summary>
    private const float AnnounceSeconds = 3;

    private AchievementCollection? achievementCollection;

    public string Id { get; } = Guid.NewGuid().ToString();

    public void Handle(IGameActivity activity)
    {
        if (!SetupOf(activity).IsInEarnest)
            return;
        achievementCollection ??= Resources.Load<AchievementCollection>(AchievementCollection.Path) ?? new();
        var collected = achievementCollection.CollectAchievements(activity);
        if (collected.Count == 0)
            return;

        // Goals are collected and rewarded in the same frame, so that both are stored or neither is.
        if (GameConfig.IS_REWARD_ACHIEVEMENT_ENABLED >= 1)
            foreach (var goal in collected)
                RewardSystem.ins.HandleReceivedRewards(goal.Rewards, AnnounceSeconds, goal.Title);
        AchievementNotificationController.ins.Show(collected);
    }

    public void Dispose() => GameActivityCenter.Instance.Unregister(this);

    private static PlaySetup SetupOf(IGameActivity activity) => activity switch
    {
        FinishedSongActivity finished => finished.Record.Setup,
        GameResultActivity lost => lost.Record.Setup,
        _ => PlaySetup.Current,
    };

    protected override void OnStart() => GameActivityCenter.Instance.Register(this);

    protected override void OnDestroy()
    {
        if (!Application.IsQuitting)
            Dispose();
    }
}
