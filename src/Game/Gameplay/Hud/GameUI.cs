using System.Numerics;
using Engine;
using LanternBeat.Ads;
using LanternBeat.Content;
using LanternBeat.Core;

namespace LanternBeat.Gameplay;

/// <summary>The interface over a play: its numbers, the countdown, and the panels that interrupt or end it.</summary>
public partial class GameUI : Component
{
    private const float FarBelow = -10;
    private const float SlideSeconds = 0.5f;

    private static readonly Vector3 OutOfSight = new(999);

    /// <summary>Objects that are shown only while the song is played.</summary>
    public List<SceneObject> listStartGame = [];

    /// <summary>Skips the animations before and after the song.</summary>
    public SceneObject? gButtonSkip;

    /// <summary>Skips the tutorial. Shown only if that is a part of the story, which then goes on.</summary>
    public SceneObject? gButtonSkipTutorial;

    public SceneObject? buttonPause;

    private bool isTalking;

    protected GameController Play => GameStatic.ins!.gameController;

    /// <summary>Called when a conversation has started or ended.</summary>
    public void SetTalking(bool on)
    {
        isTalking = on;
        ShowPauseButton();
    }

    /// <summary>Hides everything else while the stage plays an animation.</summary>
    public virtual void StartAnimation()
    {
        gButtonSkip?.SetActive(true);
        ShowPauseButton();
        HideAll();
        if (Play.isPreparing())   // after the song the drums stay, or the lanes would be empty
        {
            Play.tTapArea.SetActive(false);
            Play.tTapArea2?.SetActive(false);
        }

        if (Play.mapData?.videoPlayer is { } video)
            video.Object.Position = OutOfSight;
    }

    /// <summary>Shows numbers and drums again after an animation.</summary>
    public virtual void EndAnimation()
    {
        HideSkipButton();
        ShowPauseButton();
        ApplyHudVisibility();
        Raise(Play.tTapArea);
        Raise(Play.tTapArea2);
        Play.UpdateTapAreaPosition(SlideSeconds);
        Play.mapData?.ResetVideoPlayerPositionToDefault();
        AdsManager.Instance.hideBannerView(force: false);
    }

    public virtual void HideSkipButton() => gButtonSkip?.SetActive(false);

    /// <summary>Called by the button that skips animations.</summary>
    public void Skip() => Play.SkipAnimation();

    public void SkipTutorial() => Play.NextLevel();

    /// <summary>Applies settings that were changed during the play.</summary>
    public virtual void ApplySetting()
    {
        if (!Play.stageAnimations.ArePlaying)   // a conversation has the screen to itself
            ApplyHudVisibility();
        UpdateScoreInfo();
        Play.stageCamera.TakeSettings();
        FpsCounter.ins?.ShowFPS(Settings.IsShowFPSStatus);
        var player = Play.musicController.musicPlayer;
        player.SetVolume(isVoice: true, 1);
        player.SetVolume(isVoice: false, 1);
    }

    /// <summary>Shows or hides parts of the interface, as the settings say.</summary>
    public void ApplyHudVisibility()
    {
        foreach (var piece in listStartGame)
            piece.Alive()?.SetActive(
                (piece.Get<MusicTimeBar>() is null || Settings.IsShowSongLengthStatus)
                && (piece.Get<HealthBar>() is null || Settings.IsShowHUD));
        songTitle?.Object.SetActive(Settings.IsShowHUD);
        textInfo?.Object.SetActive(Settings.IsShowHUD);
        numbers?.SetActive(Settings.IsShowHUD && PlaySetup.Current.KeepsScore);
        gButtonSkipTutorial?.SetActive(PlaySetup.Current is { SongId: Song.TutorialId, Rules.IsStory: true });
    }

    protected override void OnStart()
    {
        ApplyHudVisibility();
        ShowPauseButton();
    }

    protected void HideAll()
    {
        foreach (var piece in listStartGame)
            piece.Alive()?.SetActive(false);
        textInfo?.Object.SetActive(false);
        numbers?.SetActive(false);
        gButtonSkipTutorial?.SetActive(false);
    }

    /// <summary>Shows the pause button only while it works. Conversations would cover it.</summary>
    public virtual void ShowPauseButton() => buttonPause?.SetActive(!PlayerProgressStore.IsTutorialPlay && !isTalking && CanPause);

    private static void Raise(SceneObject? drums)
    {
        if (drums is not { IsActive: false })
            return;
        drums.LocalPosition.Y = FarBelow;
        drums.SetActive(true);
    }
}
