using Engine;
using LanternBeat.Ads;
using LanternBeat.Content;
using LanternBeat.Core;
using LanternBeat.Menus;
using LanternBeat.Online;
using LanternBeat.Progression;
using LanternBeat.Ui;

namespace LanternBeat.Gameplay;

/// <summary>Runs one play of one song. Every mode of the game derives from it.</summary>
public partial class GameController : SceneController, IAutoPlaySkillObject
{
    private const string Tutorial = "tutorial";

    private static GameController? current;

    public MusicController musicController;
    public GameUI gameUI;
    public HealthBar healthBar;
    public MusicTimeBar? timeBar;
    public Camera mainCamera;

    /// <summary>Looks at the stage.</summary>
    public Camera mapCamera;

    /// <summary>Holds the stage. It moves instead of the camera.</summary>
    public SceneObject background;

    public SkillContainerController? skillContainer;

    /// <summary>Where the stage has none of its own.</summary>
    public TextScoreBonusEffect? defaultTextScoreBonusEffect;

    /// <summary>That of the running scene.</summary>
    public static GameController? THIS { get => current.Alive(); internal set => current = value; }

    public GameState gameState { get; set; }
    public string songID { get; set; } = Tutorial;

    /// <summary>The stage.</summary>
    public MapData? mapData { get; set; }

    public PPRankingService playerPPSystem { get; set; } = new();

    /// <summary>What the play has to meet. Controllers of challenges make one.</summary>
    public ChallengeRun? challenge { get; protected init; }

    /// <summary>Touches count.</summary>
    public bool canTouchedNote { get; set; } = true;

    // After the song clock, before all that moves with the notes.
    public override int UpdateOrder => -40;

    /// <summary>Prepares a play.</summary>
    /// <param name="song">To play.</param>
    /// <param name="text">For modes that need one.</param>
    /// <param name="number">The same.</param>
    public virtual void initGame(Song song, string text, int number)
    {
        SetResultRecord(CreateResultRecord(song.id, song.week, song.weekId, LevelController.ins.gameDifficultMode));
        resultRecord.Setup = LevelController.ins.setup;
        (songID, isDataSwap) = (song.id, song.isDataSwap);
        MakeNotePools();
        LoadConfig();
        StartRoutine(LoadSafely(song));
    }

    public virtual void LoadConfig()
    {
        LoadTapAreaPositionConfig();
        baseBoxSpeed = GameConfig.DEFAULT_BOX_SPEED;
        LoadNoteTimeDelayConfig();
    }

    /// <summary>For steps that a mode adds near the end of loading.</summary>
    public virtual void NoOpHook() { }

    public bool isPlaying() => gameState == GameState.PLAYING;

    public bool isPreparing() => gameState == GameState.PREPARING;

    /// <summary>Lets the notes play themselves.</summary>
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
        if (PlayerProgressStore.IsDebugMode)
            DebugCommands.Register("dst", "Debug Skip Time", nameof(DebugSkipTimeStatic), typeof(GameController));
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
        KeepKeysOnLanes();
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

    /// <summary>One frame of the song.</summary>
    private void Play()
    {
        preRollRemaining -= Time.Delta;
        currentTimeMusic += Time.Delta;
        timeSinceLastHit += Time.Delta;
        if (currentTimeMusic > timeWaitBeforStart)
        {
            FollowSong();
            GenerateNotes();
            MoveNotesContainer();
            if (musicController.CheckEndSong())
                EndSong();
        }

        stageFocus.SwitchSides();
    }

    private void TakePositions()
    {
        foreach (var pool in notePools)
            for (int i = 0; i < pool.Notes.Count; i++)
                pool.Notes[i].TakePosition();
    }

    /// <summary>Tells every note that its moment has come. Notes that leave make room for the next at the same place.</summary>
    private void AdvanceNotes()
    {
        foreach (var pool in notePools)
        {
            for (int i = 0; i < pool.Notes.Count && isPlaying();)
            {
                var note = pool.Notes[i];
                note.Advance();
                if (i < pool.Notes.Count && pool.Notes[i] == note)
                    i++;
            }
        }
    }

    private void SetAutoPlay(bool on)
    {
        GameConfig.AUTO_PLAY = AutoPlaySkill.TRIGGERED_AUTO_PLAY = on;
        gameUI.Alive()?.UpdateScoreInfo();
    }
}
