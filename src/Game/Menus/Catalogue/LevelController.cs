using Engine;
using LanternBeat.Characters;
using LanternBeat.Content;
using LanternBeat.Core;

namespace LanternBeat.Menus;

/// <summary>Knows what the player has chosen to play among all songs and weeks, and how far the story has got. Exists as long as the program runs.</summary>
public sealed partial class LevelController : Component
{
    // Scenes can set these to bring a catalogue of their own.
    public SongData? songData;
    public SongData? songDataCharacterTest;
    public SongData? songDataAds;

    private static readonly RunValue<bool> isFirstPlayer = new(true);
    private static readonly RunValue<int?> lanes = new(null);
    private static LevelController? instance;

    /// <summary>Null before the services are created.</summary>
    public static LevelController ins => Services.Current(instance)!;

    public EventService eventService { get; } = new();

    /// <summary>Where the lanes lie in a wide window; see <see cref="SelectTapAreaControlMode"/>.</summary>
    public int tapAreaControlMode { get => lanes.Value ?? SelectTapAreaControlMode.Remembered; set => lanes.Value = value; }

    public bool isSelectPlayer1 { get => isFirstPlayer.Value; set => isFirstPlayer.Value = value; }

    public int currentCharacterIndex { get; set; }

    /// <summary>What a banner wants shown on <see cref="screenName"/>: the id of a pack, week or character.</summary>
    public string screenId { get; set; } = "";

    public string screenName { get; set; } = "";

    /// <summary>Remembers where a banner leads: to a screen of mode select and, there, to the songs of a pack or week.</summary>
    public void LookFor(string screen, string songs)
    {
        (screenName, screenId) = (screen, songs);
        if (Enum.TryParse(screen, out GameMode story) && ModeInfo.Of(story).IsStory && SongCatalogue.Current.FindFirst(songs) is { } song)
            ChosenWeek(story).Value = song.week;
    }

    /// <summary>When loading the last play began, in seconds since the program started.</summary>
    public float timeStartLoadGame { get; set; }

    /// <summary>Begins as after a start of the game. Called when the player's progress was deleted, moved away or restored.</summary>
    public void BeginAnew()
    {
        RunValue.ForgetAll();
        SelectedCharacterResource.Instance.ResetSelectedCharacter();
        BeginRun();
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
        BeginRun();
        RemoteConfig.ins?.onRemoteConfigLoad.Add(OnRemoteConfigLoaded);
        Scenes.Entered.Add(OnSceneEntered);
    }

    /// <summary>Does what both the start of the game and other progress need.</summary>
    private void BeginRun()
    {
        PrepareListSong();
        ResetDifficultyToDefault();
        UnlockFirstWeek();
        ConvertHighScoreOldToNew();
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
        if (chosenDifficulty.Value is null)
            ResetDifficultyToDefault();
        Settings.ApplySetting();
    }
}
