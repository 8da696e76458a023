using Engine;
using LanternBeat.Ads;
using LanternBeat.Content;
using LanternBeat.Core;
using LanternBeat.Menus;
using LanternBeat.Online;
using LanternBeat.Progression;
using LanternBeat.Ui;

namespace LanternBeat.Gameplay;

/// <summary>Runs a play: one song, from loading to its result. Modes with rules of their own derive from it.</summary>
public partial class GameController : SceneController, IAutoPlaySkillObject
{
    private static GameController? current;

    public MusicController musicController;
    public GameUI gameUI;
    public HealthBar healthBar;
    public MusicTimeBar? timeBar;
    public Camera mainCamera;

    /// <summary>Draws the stage; <see cref="mainCamera"/> draws the notes.</summary>
    public Camera mapCamera;

    /// <summary>Parent of the stage. Its place and scale fit the stage into the view.</summary>
    public SceneObject background;

    public SkillContainerController? skillContainer;

    private readonly LaneKeys laneKeys;
    private readonly StageAnimators stageAnimators = new();

    /// <summary>The notes on the field. <see cref="noteMaker"/> creates them.</summary>
    public FieldNotes fieldNotes { get; private set; }
    public NoteMaker noteMaker { get; }

    /// <summary>Turns touches into hits, which <see cref="hitEffects"/> shows.</summary>
    public Fingers fingers { get; }
    public HitEffects hitEffects { get; }

    public StageCamera stageCamera { get; private set; }
    public StageFocus stageFocus { get; private set; }
    public StageVideos stageVideos { get; } = new();
    public StageAnimations stageAnimations { get; }

    /// <summary>Controller of the running scene; null outside a play.</summary>
    public static GameController? THIS { get => current.Alive(); internal set => current = value; }

    public GameState gameState { get; set; }
    public string songID { get; set; } = Song.TutorialId;

    /// <summary>The stage that is shown; null until it is loaded.</summary>
    public MapData? mapData { get; set; }

    public PPRankingService playerPPSystem { get; set; } = new();

    /// <summary>Conditions that the play has to meet; null outside challenges, whose controllers create it.</summary>
    public ChallengeRun? challenge { get; protected init; }

    /// <summary>Whether touches hit notes. False during a pause.</summary>
    public bool canTouchedNote { get; set; } = true;

    // Runs after the song clock, and before everything that follows the notes.
    public override int UpdateOrder => -40;

    public GameController() =>
        (noteMaker, fingers, hitEffects, laneKeys, stageAnimations) = (new(this), new(this), new(this), new(this), new(this));

    /// <summary>Creates the record of a play and starts loading its song.</summary>
    /// <param name="text">Unused by the game's own modes.</param>
    /// <param name="number">Unused by the game's own modes.</param>
    public virtual void initGame(Song song, string text, int number)
    {
        DataTransaction.Begin();
        StartRecord(song);
        (songID, isDataSwap) = (song.id, song.isDataSwap);
        LoadConfig();
        StartRoutine(LoadSafely(song));
    }

    public virtual void LoadConfig()
    {
        LoadTapAreaPositionConfig();
        baseBoxSpeed = GameConfig.DEFAULT_BOX_SPEED;
        LoadNoteTimeDelayConfig();
    }

    /// <summary>Handles all touches of a frame.</summary>
    public virtual void HandleTouch()
    {
        if (!PlaySetup.Current.IsBot)
            fingers.Update();
    }

    /// <summary>Skips the animations before or after the song.</summary>
    public virtual void SkipAnimation() => stageAnimations.Skip();

    /// <summary>Called near the end of loading, for a mode's own steps.</summary>
    public virtual void NoOpHook() { }

    public bool isPlaying() => gameState == GameState.PLAYING;

    public bool isPreparing() => gameState == GameState.PREPARING;

    /// <summary>Hits every note of the player automatically, until <see cref="StopAutoPlay"/>.</summary>
    public void AutoPlay()
    {
        DebugLogger.Log("AUTO PLAY");
        SetAutoPlay(true);
    }

    public void StopAutoPlay() => SetAutoPlay(false);

    protected override void OnCreate()
    {
        base.OnCreate();
        THIS = this;
        if (LevelController.ins is { } chosen)
            DebugLogger.Log($"Time loaded scene game : {Time.SinceStart - chosen.timeStartLoadGame}");
    }

    protected override void OnStart()
    {
        base.OnStart();
        var song = LevelController.ins.GetCurrentSong();
        AssetDeliveryDownload.Instance.UnloadAllCurrentAssets(song);
        ReadLines();
        (stageCamera, stageFocus) = (new(mapCamera, mainCamera), new(this));
        MakeNotePools();
        initGame(song, "", 0);
        challenge?.Begin();
        gameUI.UpdateScoreInfo();
        AudioManager2.Instance.StopBGM();
        ReportSongStart();
        if (BannerArea.ins is { } banner)
            banner.onSizeChanged += RefreshTapAreaPosition;
        Sounds.DeviceChanged.Add(OnAudioConfigurationChanged);
        AdsManager.Instance.showBannerView(checkPlayScene: true);
    }

    protected override void OnUpdate()
    {
        laneKeys.Update();
        if (isPreparing())
            fingers.Wait();
        if (gameState is not (GameState.PLAYING or GameState.PAUSE_TUTORIAL))
            return;
        ReadLines();
        if (isPlaying())
            Play();
        TakePositions();
        if (canTouchedNote && gameState is (GameState.PLAYING or GameState.PAUSE_TUTORIAL))
            HandleTouch();
        AdvanceNotes();
    }

    protected override void OnAfterUpdate()
    {
        RefreshScoreInfo();
        if (gameState is GameState.PLAYING or GameState.PAUSE_TUTORIAL)
            stageFocus.Update();
    }

    protected override void OnDestroy()
    {
        Sounds.DeviceChanged.Remove(OnAudioConfigurationChanged);
        if (BannerArea.ins is { } banner)
            banner.onSizeChanged -= RefreshTapAreaPosition;
        challenge?.Leave();
        Input.ClearLanes();
        musicController.Dispose();
        SetAutoPlay(false);
    }

    /// <summary>Advances the song by one frame.</summary>
    private void Play()
    {
        timeSinceLastHit += Time.Delta;
        FollowSong();
        noteMaker.GenerateNotes();
        MoveNotesContainer();
        if (musicController.CheckEndSong())
            EndSong();
        stageFocus.SwitchSides();
    }

    /// <summary>Whether the game hits this note, not a player.</summary>
    protected static bool PlaysItself(BoxBase note) => !note.IsPlayed || AutoPlaySkill.TRIGGERED_AUTO_PLAY || PlaySetup.Current.IsBot;

    private void TakePositions()
    {
        foreach (var note in fieldNotes)
            note.TakePosition();
    }

    /// <summary>Advances every note by one frame.</summary>
    private void AdvanceNotes()
    {
        foreach (var note in fieldNotes)
        {
            if (!isPlaying())
                return;   // the note before has ended the play
            if (!note.isBoxTouchFail)
                Advance(note);
        }
    }

    private void Advance(BoxBase note)
    {
        note.FadeRest();
        CheckMissed(note);
        if (!note.isExitedBottom && note.isTriggerMissed && isTriggerExitBottom1(note))   // a fast note is out of sight before it is missed
        {
            TakeOff(note);
            return;
        }

        if (!note.isMustTouch)
            return;
        if (note is { isTouched: false, IsPlayed: true })
            ShowLateness(note);
        if (isTriggerPerfect(note) && PlaysItself(note))
        {
            Hit(note, GetDistancePastLine(note) / boxSpeed);   // as if it had been touched exactly on the line
            HoldNote(note);
        }

        if (note is { IsPlayed: true, canTouchLong: true } && GetDistancePastLine(note) >= note.sizeY)
            ReleaseNote(note);   // nobody lifts a finger when the game stops playing by itself during a hold
    }

    /// <summary>Takes a note off the field and counts it.</summary>
    private void TakeOff(BoxBase note)
    {
        note.isExitedBottom = true;
        ReleaseNote(note);   // after a long frame a hold may still be held
        note.endMoving();
        countBoxPass(!note.isOpponent);
        comboTextEffectEachTurn?.CheckAndShowComboInTurn(note);
    }

    private void SetAutoPlay(bool on)
    {
        AutoPlaySkill.TRIGGERED_AUTO_PLAY = on;
        gameUI.Alive()?.UpdateScoreInfo();
    }
}
