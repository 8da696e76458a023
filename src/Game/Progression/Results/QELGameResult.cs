using System.Collections;
using Engine;
using LanternBeat.Ads;
using LanternBeat.Content;
using LanternBeat.Core;
using LanternBeat.Gameplay;
using LanternBeat.Menus;
using LanternBeat.Online;
using LanternBeat.Ui;

namespace LanternBeat.Progression;

/// <summary>The result screen of a play, with the buttons that lead on. It only shows: everything was stored before it opened.</summary>
public class QELGameResult : Component
{
    private const float StepSeconds = 0.2f;

    public ResultStage stage;
    public ResultShield shield;

    // Null in results that don't show them.
    public ResultCard? card;
    public CoinRewardInfo? coinRewardInfo;
    public CoinFlight? coins;
    public WhatsNext? next;
    public Text? txtComfort;

    /// <summary>A banner that belongs to the week of the song.</summary>
    public BannerAds? banner;

    public ResultButtons buttons;

    public Sound? bgmPerfect, bgmNormal, bgmPoor;

    private Routine? reveal;
    private bool isSkipped;

    protected static DataTransaction Played => DataTransaction.Instance;

    protected static GameResultSceneController Flow => GameResultSceneController.ins;

    /// <summary>Seconds per step of the animation, or 0 after the player has skipped it.</summary>
    protected float Pace => isSkipped ? 0 : StepSeconds;

    private static LevelController Levels => LevelController.ins;

    /// <summary>The song whose music was played. Players can choose other music for a song.</summary>
    private static Song Heard => PlaySetup.Current.Own?.Song
        ?? (Played.hasCustomSong ? SongCatalogue.Current.Find(PlaySetup.Current.MusicId) : null) ?? Levels.GetCurrentSong();

    /// <summary>Whether the play was lost in the last fifth of the song. A song that was finished can still be lost by the conditions of a challenge.</summary>
    private static bool IsNearlyWon => Played.matchRecorder is { IsWin: false } record && record.SungSeconds > 0.8f * record.SongSeconds;

    /// <summary>Shows the rest of the result at once. This presses no button.</summary>
    public void Skip()
    {
        if (isSkipped || reveal is null)
            return;
        reveal.Stop();
        isSkipped = true;
        RunThrough(CreateRevealRoutine());
        coins?.Skip();
    }

    /// <summary>Leaves the result. After the last song of a week, the player sees first what the week has brought.</summary>
    public void OnClickBtnHome()
    {
        if (!Flow.ShowWeekEnd())
            Flow.OnBtnHomeClick();
    }

    public virtual void OnClickBtnNext() => OfferNewVersion(Levels.GetNextSong(), Flow.OnBtnNextClick);

    public virtual void OnClickBtnReplay() => OfferNewVersion(Levels.GetCurrentSong(), Flow.OnBtnReplayClick);

    /// <summary>Plays the same song in practice mode, where nobody can lose.</summary>
    public virtual void OnClickBtnReplayPractice() => Flow.Play(PlaySetup.Current with { Mode = GameMode.PracticeFreePlay, IsContinued = false });

    /// <summary>Shows a rewarded ad and plays the next song. Each ad pays for one play and also counts towards unlocking the song.</summary>
    public virtual void OnClickBtnUnlockAndNext()
    {
        if (!Flow.isLeaving && Levels.GetNextSong() is { } song)
            OfferNewVersion(song, () => PlayGate.Watch(song, PlaySetup.Current.Mode, Flow.NextLevel));
    }

    public void OnClickBtnUnlockAndReplay()
    {
        var song = Levels.GetCurrentSong();
        if (!Flow.isLeaving)
            OfferNewVersion(song, () => PlayGate.Watch(song, PlaySetup.Current.Mode, Flow.OnBtnReplayClick));
    }

    public virtual void OnClickButtonUnlockByCoinAndNext()
    {
        if (!Flow.isLeaving && Levels.GetNextSong() is { } song)
            OfferNewVersion(song, () => PlayGate.Offer(song, PlaySetup.Current.Mode, Flow.NextLevel));
    }

    public void OpenLeaderboard() => SongLeaderboardController.Open(Levels.GetCurrentSong());

    protected virtual IEnumerator CreateRevealRoutine()
    {
        if (!isSkipped)
            yield return Wait.Until(static () => !SceneLoading.IsShown);
        yield return card?.Reveal(Pace);
        if (Played.coinBonus > 0)
            coins?.Fly();
        yield return Wait.Seconds(Pace);
        if (next is { Object.IsActive: true })
            next.Show(Levels.GetCurrentSong());
        shield.Lift();
    }

    protected override void OnEnable()
    {
        ShowOutcome();
        card?.Prepare(Heard);
        ShowCoins();
        LayoutButtons();
        next?.SetActive(PlaySetup.Current.Rules.ResultScene is null);   // already now, so that its room is kept until it is filled
        reveal = StartRoutine(CreateRevealRoutine());
    }

    protected override void OnStart()
    {
        banner?.id = $"result-{SongCatalogue.Current.Weeks.Find(static w => w.weekId == Levels.GetCurrentSong().weekId)?.weekName}";
        AskForReview();
        AppOpenAdsManager.Instance.lastTimeShowAppOpenAd = Time.SinceStart;   // so that no ad appears over the result at once
    }

    protected virtual void LayoutButtons() => buttons.Layout(Played.IsWin);

    /// <summary>Tells with words, light and a fanfare whether the song was won.</summary>
    protected virtual void ShowOutcome()
    {
        string words = Played.IsWin ? TextTranslator.Translate("VICTORY") : IsNearlyWon ? TextTranslator.Translate("SO CLOSE!") : TextTranslator.Translate("LOSE");
        stage.Show(Played.IsWin, words, Played.singer, Played.companion, Played.rival);
        AudioManager2.Instance.PlayFanfare(!Played.IsWin ? bgmPoor : Medal.GradeOf(Played.gameAccuracy) switch
        {
            >= 4 => bgmPerfect,
            >= 2 => bgmNormal,
            _ => bgmPoor,
        });
    }

    /// <summary>Offers another build of the game if that has a newer version of the song.</summary>
    private static void OfferNewVersion(Song? song, Action then) =>
        NoticeNewVersionController.CheckAndShowNewGameVersionPopup(song, GameConfig.NEW_VERSION_GAME_URL, then);

    private void ShowCoins()
    {
        bool hasEarned = Played.coinBonus > 0 || Played.listGachaItemRewards.Count > 0;
        coinRewardInfo?.SetActive(hasEarned);
        txtComfort?.Object.Parent!.SetActive(!hasEarned && !Played.IsWin);
        if (Played.matchRecorder is { } record)
            txtComfort?.Set(TextTranslator.Translate("You sang {0} of {1}. The rest is yours next time.", Clock(record.SungSeconds), Clock(record.SongSeconds)));
        if (!hasEarned || coinRewardInfo is null)
            return;
        coinRewardInfo.SetInfo(Played.coinBonus, Played.xCoinTimes);
        coinRewardInfo.SetItemRewardInfo(Played.listGachaItemRewards);
        coinRewardInfo.OnBoostCoinCallback.Add(FlyBoost);
        coins?.Hold(Played.coinBonus);
    }

    private static string Clock(float seconds) => $"{(int)seconds / 60}:{(int)seconds % 60:00}";

    private static void RunThrough(IEnumerator steps)
    {
        while (steps.MoveNext())
            if (steps.Current is IEnumerator inner)
                RunThrough(inner);
    }

    private void FlyBoost()
    {
        coins?.Hold(coinRewardInfo!.numCoinBoosted);
        coins?.Fly();
    }

    /// <summary>Asks for a rating now and then, after a very good play.</summary>
    private void AskForReview()
    {
        if (Levels.GetCurrentSong().id == Song.TutorialId || !Played.IsWin || Played.topPercent > GameConfig.RATE_APP_TOP_PERCENT)
            return;
        var last = PlayerProgressStore.GetLastTimeShowRateGame() ?? DateTime.MinValue;
        if ((TimeUtil.GetNow() - last).TotalHours < GameConfig.MIN_HOUR_TO_SHOW_RATE_APP)
            return;
        if (Device.Current.AskForReview())
            PlayerProgressStore.SetLastTimeShowRateGame(TimeUtil.GetNow());
        else if (Flow.rating is { } popup)
            OpeningQueue.Instance.Add(this, Opening.Rating, () => Ask(popup));
    }

    private static SceneObject? Ask(RatePopup popup)
    {
        if (!popup.RandomShow())
            return null;
        PlayerProgressStore.SetLastTimeShowRateGame(TimeUtil.GetNow());
        return popup.veil;
    }
}
