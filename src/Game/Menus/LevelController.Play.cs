using Engine;
using LanternBeat.Content;
using LanternBeat.Core;
using LanternBeat.Gameplay;
using LanternBeat.Ui;

namespace LanternBeat.Menus;

// The song that is chosen, and the play that it is chosen for.
public sealed partial class LevelController
{
    private const string CloneEnding = "(Clone)";

    private int chosenPlace;

    // Lists are rebuilt while a song is chosen, so a place in them is no memory of it.
    private (string Id, int Week) chosen = ("", 0);

    /// <summary>The place of the current song in <see cref="listSong"/>.</summary>
    public int currentSongId
    {
        get => chosenPlace;
        set
        {
            chosenPlace = listSong.Count == 0 ? 0 : Math.Clamp(value, 0, listSong.Count - 1);
            chosen = listSong.Count == 0 ? ("", 0) : (listSong[chosenPlace].id, listSong[chosenPlace].week);
        }
    }

    public int currentWeek { get; set; }

    /// <summary>The next <see cref="ContinueGame"/> starts from the current song.</summary>
    public bool keepSongIndex { get; set; }

    /// <summary>One week is tried out: it unlocks nothing, and the run ends with it.</summary>
    public bool isTryWeek { get; set; }

    public bool IsTryWeek => isTryWeek;

    /// <summary>The song plays itself and keeps no score.</summary>
    public bool isBotPlay { get; set; }

    /// <summary>Seconds.</summary>
    public int startTimeCustom { get; set; }

    /// <summary>Seconds; 0 is the end of the song.</summary>
    public int endTimeCustom { get; set; }

    /// <summary>The player changed something about the song.</summary>
    public bool isCustomSong { get; set; }

    /// <summary>Music of the player's own.</summary>
    public Sound? customAudioClip { get; set; }

    public static void ChangeLevel(int place)
    {
        ins.currentSongId = place;
        ins.PlayCurrentSong();
    }

    public static void NextLevel() => ChangeLevel(ins.currentSongId + 1);

    public static void ChangeLevelId(string songId)
    {
        if (ins.Choose(songId, ins.index.Find(songId)))
            ins.PlayCurrentSong();
    }

    public static void ChangeWeek(int week) => ChangeLevelId(ins.index.OfWeek(week).FirstOrDefault()?.id ?? "");

    public Song GetCurrentSong() =>
        listSong.Count > 0 ? listSong[currentSongId] : throw new InvalidOperationException($"There are no songs for {gameMode}.");

    public void SetGameMode(GameMode mode)
    {
        if (mode == gameMode)
            return;
        gameMode = mode;
        UpdateListSong();
    }

    /// <summary>Makes a song current and begins to count its run.</summary>
    public void StartGame(GameMode mode, string levelId, bool isTryWeek)
    {
        ContinueGame(mode, levelId.Replace(CloneEnding, "", StringComparison.Ordinal), isTryWeek);
        (currentScore, weekScore, weekScoreWeek) = (0, 0, -1);
    }

    /// <summary>Makes a song current within a run. In stories and events no song means the first of the week.</summary>
    public void ContinueGame(GameMode mode, string levelId, bool isTryWeek)
    {
        if (!keepSongIndex)
            currentSongId = 0;
        (this.isTryWeek, numRevival) = (isTryWeek, 0);
        SetGameMode(mode);

        if (IsStoryMode() || mode == GameMode.EventMode)
        {
            if (levelId.Length == 0)
                levelId = index.OfWeek(currentWeek).FirstOrDefault()?.id ?? "";
            isSwapCharacter = false;
        }

        // Weeks of an event may share songs.
        Choose(levelId, mode == GameMode.EventMode ? listSong.FindIndex(s => s.id == levelId && s.week == currentWeek) : index.Find(levelId));
        if (mode == GameMode.FreePlay && listSong.Count > 0)
            currentWeek = GetCurrentSong().week;
        keepSongIndex = false;
    }

    public void ResetCustomSong() => (isBotPlay, startTimeCustom, endTimeCustom, isCustomSong) = (false, 0, 0, false);

    private void PlayCurrentSong()
    {
        keepSongIndex = true;
        if (GameStatic.ins is not null)
            Scenes.Find<SceneController>()?.ReloadScene();
    }

    /// <summary>An unknown song never stops a play: the first one takes its place.</summary>
    private bool Choose(string songId, int place)
    {
        currentSongId = Math.Max(0, place);
        if (place < 0)
            Log.Error("Can not find level id " + songId);
        return place >= 0;
    }

    private void FindCurrentSong()
    {
        int place = index.Find(chosen.Id);
        if (place >= 0 && listSong[place].week != chosen.Week && listSong.FindIndex(s => s.id == chosen.Id && s.week == chosen.Week) is >= 0 and var same)
            place = same;
        chosenPlace = Math.Max(0, place);
    }
}
