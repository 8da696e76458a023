using Engine;
using LanternBeat.Ads;
using LanternBeat.Gameplay;

namespace LanternBeat.Progression;

/// <summary>The result of a challenge: a play like any other, that is won only if its conditions were met.</summary>
public sealed class ChallengeGameResult : QELGameResult
{
    /// <summary>A line for each condition.</summary>
    public Text txtResult;

    private readonly BaseChallenge challenge = BaseChallenge.PlayingChallenge ?? new EmptyChallenge();
    private readonly ChallengeAchievement achievement = BaseChallenge.PlayingChallengeAchievement ?? new();

    /// <summary>The road shows what has opened.</summary>
    public override void OnClickBtnNext() => Flow.OnBtnHomeClick();

    /// <summary>A film opens what follows, but brings no reward.</summary>
    public override void OnClickBtnUnlockAndNext()
    {
        if (!Flow.isLeaving)
            RewardFilm.Watch(Pass);
    }

    protected override void OnEnable()
    {
        var record = Played.matchRecorder ?? new();
        if (Played.gameResult == PlayOutcome.CHALLENGE_BROKEN)
        {
            txtResult.content = StatusColors.OnDark("- " + achievement.GetLiveProgressText(record).Replace("\n", "\n- ", StringComparison.Ordinal));   // as it stood when it broke
        }
        else
        {
            Played.gameResult = Played.IsWin && achievement.Check(Played.onFinishedSongActivity) ? PlayOutcome.WIN : PlayOutcome.LOSE;
            txtResult.content = StatusColors.OnDark(achievement.GetResultText(new(record)));
        }

        base.OnEnable();
    }

    protected override void LayoutButtons() => buttons.LayoutChallenge(Played.IsWin, mayPass: !challenge.IsGotOver && challenge.HasNextChallenge);

    private void Pass()
    {
        challenge.PassByFilm(achievement);
        Flow.OnBtnHomeClick();
    }
}
