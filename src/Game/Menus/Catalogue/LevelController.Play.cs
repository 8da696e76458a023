using Engine;
using LanternBeat.Content;
using LanternBeat.Core;
using LanternBeat.Gameplay;

namespace LanternBeat.Menus;

// The song that is chosen, and the play that it is chosen for.
public sealed partial class LevelController
{
    private const string CloneEnding = "(Clone)";

    private int chosenPlace;

    // Each note direction has a story of its own.
    private int? chosenStoryWeek, chosenRisingWeek;

    // Not by a challenge or an event: after those it is as it was.
    private GameDifficultMode? chosenDifficulty;

    // Lists are rebuilt while a song is chosen, so a place in them is no memory of it.
    private int chosenWeek;

    private bool isPlayOver = true;

    /// <summary>The play that runs, or whose result is shown; in menus the next one, as far as it has been chosen.</summary>
    public PlaySetup setup { get; set; } = new("");

    /// <summary>Revivals used in the current song.</summary>
    public int numRevival { get; set; }

    /// <summary>The place of the current song in <see cref="listSong"/>.</summary>
    public int currentSongId
    {
        get => chosenPlace;
        set
        {
            chosenPlace = listSong.Count == 0 ? 0 : Math.Clamp(value, 0, listSong.Count - 1);
            string id;
            (id, chosenWeek) = listSong.Count == 0 ? ("", 0) : (listSong[chosenPlace].id, listSong[chosenPlace].week);
            setup = setup with { SongId = id };
        }
    }

    /// <summary>Of the story or event. Until one is chosen, the first.</summary>
    public int currentWeek
    {
        get => ChosenWeek(gameMode) ?? 0;
        set => ChosenWeek(gameMode) = value;
    }

    public bool IsWeekChosen => ChosenWeek(gameMode) is not null;

    public Song GetCurrentSong() =>
        listSong.Count > 0 ? listSong[currentSongId] : throw new InvalidOperationException($"There are no songs for {gameMode}.");

    public void SetGameMode(GameMode mode)
    {
        if (mode == gameMode)
            return;
        gameMode = mode;
        UpdateListSong();
    }

    /// <summary>Replaces the last play as a whole. Returns the scene in which the new one is played.</summary>
    public string Begin(PlaySetup next)
    {
        bool isOtherList = next.Mode != gameMode;
        (setup, numRevival, scoreOfTry, isPlayOver) = (next, 0, 0, false);
        if (!mode.HasOwnDifficulty)
            chosenDifficulty = next.Difficulty;
        if (isOtherList)
            UpdateListSong();

        string song = next.SongId.Replace(CloneEnding, "", StringComparison.Ordinal);
        if (IsStoryMode() || next.Mode == GameMode.EventMode)
        {
            if (song.Length == 0)
                song = index.OfWeek(currentWeek).FirstOrDefault()?.id ?? "";
            isSwapCharacter = false;
        }

        // Weeks of an event may share songs.
        Choose(song, next.Mode == GameMode.EventMode ? listSong.FindIndex(s => s.id == song && s.week == currentWeek) : index.Find(song));
        if (!next.IsContinued)
            (currentScore, weekScore, weekScoreWeek) = (0, 0, -1);
        return GetSceneGameName();
    }

    /// <summary>Back in the menus nothing is left of a play but its song and mode. Does nothing while the next is being chosen.</summary>
    public void EndPlay()
    {
        if (isPlayOver)
            return;
        isPlayOver = true;
        setup = setup.ForSong(setup.SongId);
        if (chosenDifficulty is { } difficulty)
            gameDifficultMode = difficulty;
        else
            ResetDifficultyToDefault();
    }

    /// <summary>The song of a play, whichever songs are listed now.</summary>
    public Song GetSong(PlaySetup play) =>
        (play.SongId.Length == 0 ? index.OfWeek(currentWeek).FirstOrDefault() : GetSong(play.SongId))
        ?? allSongs.Concat(songDataCharacterTest?.listSong ?? []).FirstOrDefault(s => s.id == play.SongId)
        ?? GetCurrentSong();

    private ref int? ChosenWeek(GameMode mode) => ref mode == GameMode.StoryModeNoteUp ? ref chosenRisingWeek : ref chosenStoryWeek;

    /// <summary>An unknown song never stops a play: the first one takes its place.</summary>
    private void Choose(string songId, int place)
    {
        currentSongId = Math.Max(0, place);
        if (place < 0)
            Log.Error("Can not find level id " + songId);
    }

    private void FindCurrentSong()
    {
        int place = index.Find(setup.SongId);
        if (place >= 0 && listSong[place].week != chosenWeek && listSong.FindIndex(s => s.id == setup.SongId && s.week == chosenWeek) is >= 0 and var same)
            place = same;
        chosenPlace = Math.Max(0, place);
    }
}
