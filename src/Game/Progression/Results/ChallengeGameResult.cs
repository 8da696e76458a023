using Engine;
using LanternBeat.Ads;
using LanternBeat.Gameplay;

namespace LanternBeat.Progression;

/// <summary>The result of a challenge. The play only counts as won if all conditions were met.</summary>
public sealed class ChallengeGameResult : QELGameResult
{
    /// <summary>One line for each condition.</summary>
    public Text txtResult;

    private readonly BaseChallenge challenge = BaseChallenge.PlayingChallenge ?? new EmptyChallenge();
    private readonly ChallengeAchievement achievement = BaseChallenge.PlayingChallengeAchievement ?? new();

    /// <summary>Returns to the challenge road, which shows what has been opened.</summary>
    public override void OnClickBtnNext() => Flow.OnBtnHomeClick();

    /// <summary>Shows a rewarded ad, which opens the next challenges but brings no reward.</summary>
    public override void OnClickBtnUnlockAndNext()
    {
        if (!Flow.isLeaving)
            RewardFilm.Watch(Pass);
    }

    protected override void OnEnable()
    {
        var record = Played.matchRecorder ?? new();
        if (Played.gameResult != PlayOutcome.CHALLENGE_BROKEN)
            Played.gameResult = Played.IsWin && achievement.Check(Played.onFinishedSongActivity) ? PlayOutcome.WIN : PlayOutcome.LOSE;
        txtResult.content = StatusColors.OnDark(achievement.GetResultText(new(record)));
        base.OnEnable();
    }

    protected override void LayoutButtons() => buttons.LayoutChallenge(Played.IsWin, mayPass: !challenge.IsGotOver && challenge.HasNextChallenge);

    private void Pass()
    {
        challenge.PassByFilm(achievement);
        Flow.OnBtnHomeClick();
    }
}
