using Engine;
using LanternBeat.Characters;
using LanternBeat.Content;
using LanternBeat.Core;
using LanternBeat.Progression;
using LanternBeat.Tools;

namespace LanternBeat.Menus;

/// <summary>What there is to play and what the player chose. Lives as long as the program.</summary>
public sealed partial class LevelController : Component
{
    // Set by scenes that bring a catalogue of their own.
    public SongData? songData;
    public SongData? songDataCharacterTest;
    public SongData? songDataAds;

    private static LevelController? instance;

    /// <summary>Null before the services are created.</summary>
    public static LevelController ins => Services.Current(instance)!;

    public EventService eventService { get; } = new();

    public int tapAreaControlMode { get; set; } = 1;

    public bool isSelectPlayer1 { get; set; } = true;

    public int currentCharacterIndex { get; set; }

    /// <summary>The house banner or event that led to the play.</summary>
    public string screenId { get; set; } = "";

    public string screenName { get; set; } = "";

    /// <summary>A banner asks for a screen of mode select, and there for the songs of a pack or week.</summary>
    public void LookFor(string screen, string songs)
    {
        (screenName, screenId) = (screen, songs);
        if (FindSongs(songs) is { } song)
            ChosenWeek(screen == nameof(GameMode.StoryModeNoteUp) ? GameMode.StoryModeNoteUp : GameMode.StoryMode) = song.week;
    }

    /// <summary>The first song of a pack or week.</summary>
    public Song? FindSongs(string modOrWeekId) => modOrWeekId.Length == 0 ? null : allSongs.Find(s => s.modId == modOrWeekId || s.weekId == modOrWeekId);

    /// <summary>Seconds since the start of the program.</summary>
    public float timeStartLoadGame { get; set; }

    /// <summary>Another progress counts from now on: the old one was cleared or has left, or one has come from elsewhere.</summary>
    public void BeginAnew()
    {
        SelectedCharacterResource.Instance.ResetSelectedCharacter();
        (setup, chosenDifficulty, chosenStoryWeek, chosenRisingWeek) = (new(""), null, null, null);
        ResetDifficultyToDefault();
        UpdateListSong();
        UnlockFirstWeek();
    }

    /// <summary>Nothing is left to do at the end of a song.</summary>
    public void EndSong()
    {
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
        songData = SongCatalogue.Downloaded() ?? songData ?? Resources.Load<SongData>("SongData");
        PrepareListSong();
        BuildWeekRelationships();
        ResetDifficultyToDefault();
        UnlockFirstWeek();
        ConvertHighScoreOldToNew();
        RemoteConfig.ins?.onRemoteConfigLoad.Add(OnRemoteConfigLoaded);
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
        SettingController.ApplySetting();
    }
}
