using System.Collections;
using Engine;
using LanternBeat.Content;
using LanternBeat.Core;
using LanternBeat.Menus;
using LanternBeat.Ui;
using Qel;

namespace LanternBeat.Gameplay;

// Loads the song and its stage.
public partial class GameController
{
    /// <summary>Whether the song or its stage couldn't be loaded. The player has been told.</summary>
    public bool HasLoadingFailed { get; private set; }

    /// <summary>Animations before the song.</summary>
    public List<SceneObject> startAnimations { get; set; } = [];

    protected override bool KeepsCover => true;

    /// <summary>Builds the stage, loads the music and creates everything the song will need.</summary>
    public virtual IEnumerator LoadSongRoutine(Song song)
    {
        isLevelLoaded = false;
        yield return LoadStage(song);
        if (mapData is null)
        {
            OnSongDownloadFailed(song);
            yield break;
        }

        OnMapLoaded(mapData);
        yield return LoadCustomStage();
        hitEffects.TakeGradePlace(mapData);
        HideSingers(mapData);
        yield return LoadCountdownCosmetic(mapData);
        PrepareStartAnimations();
        bool isShownAlready = stageAnimations.ArePlaying;
        if (isShownAlready)
            EndCover();

        var played = song;
        yield return LoadCustomSong(mapData, found => played = found);
        (resultRecord.SongId, resultRecord.Week, resultRecord.WeekId) = (played.id, played.week, played.weekId);   // goals ask for the music that was played
        yield return LoadMyPlayer(characterSource);
        yield return LoadCompanionPlayer(characterSource);
        yield return LoadOPPlayer(characterSource);
        ReportLoadTime("character");
        musicController.Init(played, this);
        if (!musicController.levelData.IsLoaded)
        {
            OnSongDownloadFailed(song);
            yield break;
        }

        PrepareMusic(played);
        characterSource?.Object.Destroy();
        ApplySwapCharacter(song);
        yield return LoadLooks(mapData);
        PreparePlay(mapData);
        yield return Scenes.Complete(mapData.Object);   // also loads what is shown only later: expressions, faces, the end
        ReportLoadTime("all level");
        isLevelLoaded = true;
        if (musicController.currentSong.startTime > 0)
            CatchUpWithEvents(musicController.GetCurrentTimePlay());   // the music may have been ready before the stage
        if (isShownAlready)
            yield break;
        EndCover();   // now the stage is complete
        OnLoadingDone();
    }

    /// <summary>Removes the stage and everything that came with it. Another song can then be loaded into the same scene.</summary>
    protected internal void ClearStage()
    {
        if (mapData is not { } stage)
            return;
        startWaitRoutine?.Stop();
        RegenerateNotes();
        healthBar.onDie.Remove(PreGameOver);
        stageCamera.Reset();   // the song may have ended while it was zoomed
        RemoveTick(stage);
        stage.Object.DestroyNow();
        musicController.Dispose();
        (mapData, gameState, isGameStarted, startAnimations) = (null, GameState.PREPARING, false, []);
        isUseCustomMap = isCustomSong = isCountdownLoaded = false;
    }

    public virtual void OnMapLoaded(MapData stage) { }

    /// <summary>Starts the animations before the song, if there are any and they haven't started yet.</summary>
    public virtual void PrepareStartAnimations()
    {
        if (mapData is { } stage)
        {
            stageAnimations.Choose(stage);
            if (startAnimations.Count == 0)
                startAnimations = stage.listStartAnimation;
        }

        stageAnimations.PlayStartAnimations(startAnimations, OnLoadingDone);
    }

    public void ClearStageAnimations()
    {
        mapData?.listStartAnimation.Clear();
        mapData?.listEndAnimation.Clear();
        mapData?.listLoseAnimation.Clear();
    }

    public virtual void ApplySwapCharacter(Song song)
    {
        if (!PlaySetup.Current.IsSwapped)
            return;
        if (!musicController.levelData.boxes.Exists(note => note.mustHitSection != AreSidesSwapped))
            isDataSwap = !isDataSwap;   // the opponent has no notes, as in charts from beatmaps, and sings the player's
        mapData?.SwapCharacter();
    }

    /// <summary>Switches off the stage's reactions to hit and missed notes, for modes in which notes are hit in another way.</summary>
    public virtual void NoteEventsForMode()
    {
        foreach (var listener in Qel.EventHandler.ins?.noteEvents ?? [])
        {
            if (listener.eventType is NoteEventKind.TOUCHED_NOTE or NoteEventKind.MISS_NOTE)
                (listener.eventType, listener.ignoreGenerateNote) = (NoteEventKind.NONE, true);
        }
    }

    /// <summary>Tells the player once that the song can't be played. The message leads to the home screen.</summary>
    public virtual void OnSongDownloadFailed(Song song)
    {
        if (HasLoadingFailed)
            return;
        HasLoadingFailed = true;
        isReadyToStart = false;
        gameState = GameState.PRE_GAME_OVER;
        Log.Error("Map is not found from downloaded asset " + song.id);
        AssetDeliveryDownload.Instance.Discard(song);
        EndCover();
        DownloadSongFailPopup(song);
    }

    /// <summary>Loads a song. An exception ends only the loading, and the player is told.</summary>
    protected IEnumerator LoadSafely(Song song) => LoadSongRoutine(song).Guard(wrong =>
    {
        Log.Error($"{song.id} can't be loaded: {wrong}");
        OnSongDownloadFailed(song);
    });

    protected static void EndCover()
    {
        if (SceneLoading.IsShown)
            SceneLoading.Instance.EndLoading();
    }

    private static void ReportLoadTime(string what) =>
        DebugLogger.Log($"Load time {what} : {Time.SinceStart - LevelController.ins.timeStartLoadGame}");

    private static void HideSingers(MapData stage)
    {
        foreach (var singer in new[] { stage.myPlayer, stage.opPlayer, stage.companionPlayer })
            singer?.SetActive(false);
    }

    private void PrepareMusic(Song song)
    {
        musicController.LoadMusic(song);
        musicController.levelData.CalculateOffsetSortingOrderForEachNote(GetStartSpeed());   // of notes that overlap
        stageFocus.SwitchSeconds = GameConfig.NUM_BPM_CHANGE_FOCUS_CHARACTER * musicController.SecondsPerBeat;
        DebugLogger.Log($" time change focus num {GameConfig.NUM_BPM_CHANGE_FOCUS_CHARACTER} + bpm {musicController.bpm} ");
    }

    /// <summary>Loads notes, drums, bars and videos: what the player has chosen, else what the stage brings along.</summary>
    private IEnumerator LoadLooks(MapData stage)
    {
        yield return LoadNoteTheme();
        yield return LoadTouchEffectCosmetic(stage);
        AddTick(stage);
        if (stage.allModLoader is { } medley)
        {
            yield return medley.LoadMaps();
            medley.SetCurrentMap();
        }

        yield return LoadHealthBarCosmetic(stage);
        yield return LoadComboTextCosmetic(stage);
        healthBar.TakeColours(stage.CurrentMyPlayer, stage.CurrentOpPlayer);
        healthBar.onDie.Add(PreGameOver);
        PlaceCustomTimeBar();
        CreateComboTextEffect();
        ListenToEvents(stage);
        yield return stageVideos.Prepare(stage);
    }

    /// <summary>Registers everything on the stage that moves to the beat.</summary>
    public virtual void AddTick(MapData stage)
    {
        foreach (var character in stage.Everybody())
            musicController.Add(character.Object);
        musicController.Add(stage.Object);
        musicController.AddRange(stage.listTick);
    }

    public void RemoveTick(MapData stage)
    {
        foreach (var character in stage.Everybody())
            musicController.Remove(character.Object);
        musicController.Remove(stage.Object);
        stage.listTick.ForEach(musicController.Remove);
    }

    /// <summary>Fits the loaded stage into the view, fills the pools and applies the difficulty.</summary>
    private void PreparePlay(MapData stage)
    {
        FitCameras();
        ResetPlayState();
        PlayerProgressStore.IncreaseNumberTimePlaySong();
        stage.PrepareShadows();
        PrewarmPools();
        (LevelController.ins.mapPreload, LevelController.ins.mapPreloadId) = (null, "");
        ApplyDifficulty(PlaySetup.Current.Difficulty);
        healthBar.Reset(stage);
        gameUI.UpdateScoreInfo();
        ShowSkills(stage);
        NoOpHook();
        stage.animCustomGameOver?.Object.SetParent(background.Parent, stayInPlace: true);   // it covers the whole view
    }

    /// <summary>Sets speed and counts for a new song. Some modes play several in one scene.</summary>
    private void ResetPlayState()
    {
        resetSpeed();
        RegenerateNotes();
        UnlockFocusCharacter();
        passedOwnNoteCount = combo = 0;
        playerPPSystem = new();
    }

    private void ShowSkills(MapData stage)
    {
        if (skillContainer is null || stage.myPlayer?.characterResource is not { } singer)
            return;
        List<IActiveSkill> skills = [.. singer.Skills.OfType<IActiveSkill>()];
        skillContainer.Show(skills, isInteractive: true, onSkillClick: null);
        foreach (var skill in skills)
        {
            skill.SetTarget(this);
            skill.SetTarget(healthBar);
        }
    }

    private IEnumerator LoadStage(Song song)
    {
        var levels = LevelController.ins;
        SceneObject? look;
        if (TestMap.Instance?.mapData.Alive() is { } tested)
        {
            look = tested.Object;
        }
        else if (levels.mapPreload is { } preloaded && levels.mapPreloadId == song.id && PlaySetup.Current.Difficulty == GameDifficultMode.normal)
        {
            look = preloaded;
        }
        else
        {
            yield return AssetDeliveryDownload.Instance.CheckAndDownloadMap(song, autoUnloadAsset: false, unloadAllLoadedObjects: false);
            ReportLoadTime("CheckAndDownloadMap in game");
            PlayAnimationOfBundle(song);
            look = AssetDeliveryDownload.Instance.GetMap(song);
        }

        yield return null;   // cloned one frame after it was read, so that the loading cover keeps moving
        mapData = look?.Clone(background).Get<MapData>();
        ReportLoadTime("mapdata");
    }

    /// <summary>Starts the animation that a downloaded song may bring along, while the rest is still loading.</summary>
    private void PlayAnimationOfBundle(Song song)
    {
        if (song.isIncludeInBuild || song.StartAnimationPrefabId.Length == 0
            || AssetDeliveryDownload.Instance.GetMapAssetFromBunlde(song.StartAnimationPrefabId) is not { } animation || !stageAnimations.IsShown(animation))
            return;
        startAnimations = [animation.Clone(background, active: false)];
        ReportLoadTime("startAnimation - " + song.StartAnimationPrefabId);
        PrepareStartAnimations();
    }

    private static void ListenToEvents(MapData stage)
    {
        if (Qel.EventHandler.ins is not { } dispatcher || (stage.Object.Find<DataEventHandler>() ?? DataEventHandler.ins) is not { } events)
            return;
        DataEventHandler.ins = events;
        dispatcher.AppendNoteEventListener(events.listNoteEvents);
    }
}
