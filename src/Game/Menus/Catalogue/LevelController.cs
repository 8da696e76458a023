using Engine;
using LanternBeat.Characters;
using LanternBeat.Content;
using LanternBeat.Core;
using LanternBeat.Gameplay;
using LanternBeat.Progression;

namespace LanternBeat.Menus;

/// <summary>Knows what the player has chosen to play among all songs and weeks, and how far the story has got. Exists as long as the program runs.</summary>
public sealed partial class LevelController : Component
{
    // Scenes can set these to bring a catalogue of their own.
    public SongData? songData;
    public SongData? songDataCharacterTest;
    public SongData? songDataAds;

    private static LevelController? instance;

    /// <summary>Null before the services are created.</summary>
    public static LevelController ins => Services.Current(instance)!;

    public EventService eventService { get; } = new();

    /// <summary>Where the lanes lie in a wide window; see <see cref="SelectTapAreaControlMode"/>.</summary>
    public int tapAreaControlMode { get; set; } = SelectTapAreaControlMode.Remembered;

    public bool isSelectPlayer1 { get; set; } = true;

    public int currentCharacterIndex { get; set; }

    /// <summary>What a banner wants shown on <see cref="screenName"/>: the id of a pack, week or character.</summary>
    public string screenId { get; set; } = "";

    public string screenName { get; set; } = "";

    /// <summary>Remembers where a banner leads: to a screen of mode select and, there, to the songs of a pack or week.</summary>
    public void LookFor(string screen, string songs)
    {
        (screenName, screenId) = (screen, songs);
        if (Enum.TryParse(screen, out GameMode story) && ModeInfo.Of(story).IsStory && SongCatalogue.Current.FindFirst(songs) is { } song)
            ChosenWeek(story) = song.week;
    }

    /// <summary>When loading the last play began, in seconds since the program started.</summary>
    public float timeStartLoadGame { get; set; }

    /// <summary>Resets all choices. Called when the player's progress was deleted, moved away or restored.</summary>
    public void BeginAnew()
    {
        SelectedCharacterResource.Instance.ResetSelectedCharacter();
        (setup, chosenDifficulty, chosenStoryWeek, chosenRisingWeek) = (new(""), null, null, null);
        tapAreaControlMode = SelectTapAreaControlMode.Remembered;
        isSelectPlayer1 = true;
        FreePlayTabState.ForgetAll();
        StageAnimations.ForgetStory();
        BaseChallenge.ForgetLast();
        ResetDifficultyToDefault();
        UpdateListSong();
        UnlockFirstWeek();
    }

    protected override void OnCreate()
    {
        if (ins is { } first)
        {
            first.TakeOver(this);
            Object.Destroy();
            return;
        }

        instance = this;
        PlayerStorage.FindEvent = static () => ins?.eventId ?? "";
        Services.Keep(this);
        songDataCharacterTest = Resources.Load<SongData>("SongDataCharacterTest");
        if (Resources.Load<SongData>("SongDataAds") is { } ads)
            UpdateSongDataAds(ads);
        songData = LastDownloaded() ?? songData ?? Resources.Load<SongData>("SongData");
        PrepareListSong();
        ResetDifficultyToDefault();
        UnlockFirstWeek();
        ConvertHighScoreOldToNew();
        RemoteConfig.ins?.onRemoteConfigLoad.Add(OnRemoteConfigLoaded);
        Scenes.Entered.Add(OnSceneEntered);
    }

    /// <summary>Returns the last downloaded catalogue, or null if there is none or it can't be read.</summary>
    private static SongData? LastDownloaded()
    {
        string path = SongData.AbsoluteCachedSongDataAssetPath;
        if (!DataStores.Instance.FileStore.FileExists(path))
            return null;
        if (SongDataFile.Read(path) is { } cached)
        {
            cached.ClearExpiredSongAssets();
            DebugLogger.Log("Load list song from cache");
            return cached;
        }

        Log.Error("The downloaded catalogue can't be used; the packed one takes its place.");
        DataStores.Instance.FileStore.DeleteFile(path);
        return null;
    }

    private void TakeOver(LevelController later)
    {
        songData ??= later.songData;
        songDataAds ??= later.songDataAds;
    }

    private void OnRemoteConfigLoaded()
    {
        PrepareWhenFree();
        if (chosenDifficulty is null)
            ResetDifficultyToDefault();
        Settings.ApplySetting();
    }
}
