using Engine;
using LanternBeat.Ads;
using LanternBeat.Content;
using LanternBeat.Core;
using LanternBeat.Menus;

namespace LanternBeat.Gameplay;

// Ends a play, because the health has run out or the song is over. After a game over it can go on a little earlier in the song.
public partial class GameController
{
    /// <summary>Whether this is the player's first play, which ends on the home screen instead of a result.</summary>
    public bool isTutorialEnding { get; set; }

    /// <summary>Called when the health has run out. Does nothing once the play has ended, nor in the story's tutorial.</summary>
    public virtual void PreGameOver()
    {
        if (gameState is GameState.GAME_OVER or GameState.PRE_GAME_OVER || PlaySetup.Current.Rules.IsStory && songID == Song.TutorialId)
            return;
        DebugLogger.Log("PreGameOver");
        gameState = GameState.GAME_OVER;
        gameUI.ShowPauseButton();
        musicController.PauseMusic();
        stageVideos.Pause();
        ReportSongFail();
        Device.Current.Vibrate(Vibration.Failure);
        if (PreGameOverController.Instance is not { } panel)
        {
            ContinueGameOver();
            return;
        }

        // Mistakes are reported after they have cost health. If none follows, something else was the reason, not an earlier mistake.
        panel.gameOverReason = GameOverReason.NONE;
        this.After(Time.Delta, c => panel.PreGameOver(c.ContinueGameOver));
    }

    /// <summary>Plays the stage's animations for a loss, once the last mistake has been shown.</summary>
    public virtual void ContinueGameOver()
    {
        healthBar.UpdateBar(false);
        AddTutorialEnd("maps/TutorialLoseDialogCanvas", mapData?.listLoseAnimation);
        stageAnimations.PlayEndAnimations(mapData?.listLoseAnimation, AfterLoseAnimations);
    }

    public void AfterLoseAnimations()
    {
        AudioManager2.Instance.StopBGM();
        isReadyToStart = true;
        if (isTutorialEnding)
            LoadScene(SCENE_HOME);
        else
            ShowGameOver();
    }

    public virtual void ShowGameOver()
    {
        DebugLogger.Log("GameOver");
        gameState = GameState.GAME_OVER;
        FocusCharacter(null);
        gameUI.ShowGameOverScreen(mapData?.animCustomGameOver);
        AdsManager.Instance.showBannerView(checkPlayScene: true);
    }

    /// <summary>Offers a revival if the player has one left; otherwise the play is lost.</summary>
    public void CheckAndShowRevivalPopup()
    {
        if (!PlaySetup.Current.Rules.KeepsScores || LevelController.ins.numRevival < GameConfig.NUMBER_REVIVAL_TIME)
            gameUI.ShowReplayScreen();
        else
            gameOver();
    }

    /// <param name="half">Whether only half of the health is restored.</param>
    public virtual void Revival(bool half)
    {
        if (gameState != GameState.GAME_OVER)
            return;
        LevelController.ins.numRevival++;
        healthBar.SetPlayerHealth(healthBar.MAX_HEALTH * (half ? 0.5f : 1));
        PlayerHealth2.ins?.RecoverFull();
        GoBack(static c => c.ResumeAfterRevival());
    }

    /// <summary>Continues the song, unless the play was left meanwhile.</summary>
    public void ResumeAfterRevival()
    {
        if (!isPreparing())
            return;
        canTouchedNote = true;
        RewindNotes();
        undyingUntil = musicController.GetCurrentTimePlay() + timeMoving + GameConfig.TIME_UNDYING_AFTER_REVIVAL;
        startGame(Restart);
    }

    /// <summary>Continues after an ad that was watched in a pause, with a lucky item as its reward.</summary>
    public virtual void ResumeGameAndGetReward()
    {
        LuckyItemManager.ins?.GenerateLuckyItem(LuckyItemType.LuckyStarItemBoost);
        GoBack(static c => c.ResumeAfterRevival());
    }

    /// <summary>Ends the play as lost and shows the result.</summary>
    public virtual void gameOver()
    {
        LevelController.ins.AddScore(score, isCustomSong);
        GoToResultScreen(PlayOutcome.LOSE);
    }

    /// <summary>Ends the play because the song is over.</summary>
    public void EndSong()
    {
        if (gameState == GameState.PRE_GAME_OVER)
            return;
        DebugLogger.Log("Song end. Start bonus time");
        gameState = GameState.PRE_GAME_OVER;
        musicController.PauseMusic();
        LevelController.ins.AddScore(score, isCustomSong);
        FocusCharacter(null);
        if (!AddTutorialEnd("maps/TutorialWinDialogCanvas", mapData?.listEndAnimation) && NeedsLatencyAdvice())
        {
            AddAnimation("maps/TutorialAdjustLatencyAudioCanvas", mapData?.listEndAnimation);
            PlayerProgressStore.SetShowDialogAdjustLatencyAudio(true);
        }

        // Rewards are given before the end animations, in case the game is closed during them.
        FillDataTransaction(PlayOutcome.WIN);
        stageAnimations.PlayEndAnimations(mapData?.listEndAnimation, AfterEndAnimations);
    }

    public virtual void AfterEndAnimations()
    {
        AudioManager2.Instance.StopBGM();
        isReadyToStart = true;
        if (mapData?.musicInst is { } music)
            AudioManager2.Instance.PlayBGMusicTemp(music);
        AdsManager.Instance.showBannerView(checkPlayScene: true);
        WinResult();
    }

    private bool NeedsLatencyAdvice() =>
        GameConfig.ADJUST_LATENCY_ENABLE > 0 && !PlayerProgressStore.IsShowDialogAdjustLatencyAudio() && AudioOutputDevice.HasBluetoothOutput()
        && songID != Song.TutorialId && PlaySetup.Current.Rules.AdvisesOnLatency;

    /// <summary>Ends the player's very first play with a conversation and the home screen. Returns false for all later plays.</summary>
    private bool AddTutorialEnd(string dialogue, List<SceneObject>? animations)
    {
        if (!PlayerProgressStore.IsTutorialPlay)
            return false;
        AddAnimation(dialogue, animations);
        PlayerProgressStore.IsTutorialPlay = false;
        return isTutorialEnding = true;
    }

    /// <summary>Adds a conversation. It isn't a part of the stage, which has another place in some modes and would move its buttons along.</summary>
    private static void AddAnimation(string template, List<SceneObject>? animations)
    {
        if (Resources.Load<SceneObject>(template) is { } found)
            animations?.Add(found.Clone(Scenes.Root, active: false));
    }
}
