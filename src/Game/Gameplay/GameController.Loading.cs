/*
 * Turns a song into a stage that is ready to play, and holds the state of the animations around
 * it. LoadSongRoutine is the path through it: it waits for the map's download, clones the map,
 * loads the music and chart, and then sets up what depends on them, from cameras and pools to
 * health. isLevelLoaded frames the whole run. The virtual routines for characters and cosmetics
 * let a mode bring its own, and each ends at once unless overridden.
 */
using System.Collections;
using Engine;
using LanternBeat.Characters;
using LanternBeat.Content;
using LanternBeat.Core;
using LanternBeat.Menus;

namespace LanternBeat.Gameplay;

// From the song to a stage that is ready.
public partial class GameController
{
    public string customMapId { get; set; } = "";
    public bool isUseCustomMap { get; set; }
    public bool isCustomSong { get; set; }
    public List<SceneObject> startAnimations { get; set; } = [];
    public List<SceneObject> playingAnimations { get; set; } = [];
    public Routine? animationRoutine { get; set; }
    public Action? afterAnimationsAction { get; set; }
    public bool isCountdownLoaded { get; set; }
    public bool isTutorialEnding { get; set; }
    public VideoSiteVideoPlayer? currentAnimationVideo { get; set; }
    public Bundle? customMapBundle { get; set; }
    public SceneLoad? nextSceneLoad { get; set; }

    /// <summary>Builds the stage, loads the music and prepares all that the song will need.</summary>
    public virtual IEnumerator LoadSongRoutine(Song song)
    {
        // Cleared first and set as the last step, so whoever reads it never takes a half-built
        // stage for a ready one.
        isLevelLoaded = false;
        yield return AssetDeliveryDownload.Instance.CheckAndDownloadMap(song, autoUnloadAsset: false, unloadAllLoadedObjects: false);
        // Asked only after the wait above, since the map comes from that download. Without one the
        // routine stops here, and the steps below can count on a map.
        if (AssetDeliveryDownload.Instance.GetMap(song) is not { } look)
        {
            // isLevelLoaded stays false on this way out, and mapData keeps the value it had
            // before.
            OnSongDownloadFailed(song);
            yield break;
        }

        // The stage is a clone, so what a play does to it leaves the downloaded map as it was for
        // the next time.
        mapData = look.Clone(background).Need<MapData>();
        OnMapLoaded(mapData);
        // Runs before the music is loaded and while isLevelLoaded is still false. An override can
        // use mapData, but not this song's chart or bpm.
        OnLoadingDone();
        // Init and LoadMusic come before the next lines because these read levelData and bpm from
        // the music controller.
        musicController.Init(song, this);
        musicController.LoadMusic(song);
        PrepareNoteSortingOffsets(musicController.levelData);
        // A beat lasts 60 / bpm seconds, so this is a number of beats turned into seconds. Were
        // the constant 4, a song at 120 bpm would give 4 * 60 / 120 = 2 seconds. A bpm of 0 would
        // give infinity, not an exception.
        focusSwitchInterval = GameConfig.NUM_BPM_CHANGE_FOCUS_CHARACTER * 60f / musicController.bpm;
        AddTick(mapData);
        FitCameras();
        PrewarmPools();
        ApplyDifficulty(LevelController.ins.gameDifficultMode);
        healthBar.Reset(mapData);
        isLevelLoaded = true;
    }

    public virtual void OnMapLoaded(MapData stage) { }

    public virtual void ApplySwapCharacter(Song song) { }

    public virtual IEnumerator LoadMyPlayer(MapData characterSource)
    {
        yield break;
    }

    public virtual IEnumerator LoadCompanionPlayer(MapData characterSource)
    {
        yield break;
    }

    public virtual IEnumerator LoadOPPlayer(MapData characterSource)
    {
        yield break;
    }

    public virtual void LoadCustomCharacterHealthBar(Character player, Character opponent) { }

    public virtual IEnumerator LoadNoteTheme()
    {
        yield break;
    }

    public virtual IEnumerator LoadCountdownCosmetic(MapData stage)
    {
        yield break;
    }

    public virtual IEnumerator LoadTouchEffectCosmetic(MapData stage)
    {
        yield break;
    }

    public virtual IEnumerator LoadHealthBarCosmetic(MapData stage)
    {
        yield break;
    }

    public virtual IEnumerator LoadComboTextCosmetic(MapData stage)
    {
        yield break;
    }

    public virtual IEnumerator PreloadStageVideos()
    {
        yield break;
    }

    public virtual void PlaceCustomTimeBar() { }

    public virtual void CreateComboTextEffect() { }

    public virtual void NoteEventsForMode() { }

    public virtual void PrepareStartAnimations() { }

    public virtual IEnumerator PlayStartAnimations()
    {
        yield break;
    }

    public virtual IEnumerator PlayLoseAnimations()
    {
        yield break;
    }

    public virtual void SkipAnimation() { }

    /// <summary>
    /// Logs the id and returns; the caller is the one that ends the loading.
    /// </summary>
    public void OnSongDownloadFailed(Song song) => Log.Error("Map is not found from downloaded asset " + song.id);

    public void ClearStageAnimations() { }

    public IEnumerator PlayEndAnimations()
    {
        yield break;
    }

    public IEnumerator PlayAnimationObject(SceneObject animation)
    {
        yield break;
    }

    public IEnumerator FinishSkippedAnimations()
    {
        yield break;
    }

    public void SkipAnimationOld() { }
}
