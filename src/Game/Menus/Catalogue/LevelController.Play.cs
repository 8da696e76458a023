using Engine;
using LanternBeat.Content;
using LanternBeat.Core;
using LanternBeat.Gameplay;

namespace LanternBeat.Menus;

// The chosen song and the play it is chosen for.
public sealed partial class LevelController
{
    private const string CloneEnding = "(Clone)";

    // The stories with falling and with rising notes each have their own chosen week, and so has the event.
    private static readonly RunValue<int?> chosenStoryWeek = new(null), chosenRisingWeek = new(null), chosenEventWeek = new(null);

    // The player's own choice. Challenges and events set their difficulty without changing it.
    private static readonly RunValue<GameDifficultMode?> chosenDifficulty = new(null);

    private int chosenPlace;

    // The week helps to find the chosen song again after the list was rebuilt, since weeks may share songs.
    private int chosenWeek;

    private bool isPlayOver = true;

    /// <summary>Revivals used in the current song.</summary>
    public int numRevival { get; set; }

    /// <summary>Index of the current song in <see cref="listSong"/>.</summary>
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

    /// <summary>Number of the current week in the story or event; 0 until one is chosen.</summary>
    public int currentWeek
    {
        get => ChosenWeek(gameMode).Value ?? 0;
        set => ChosenWeek(gameMode).Value = value;
    }

    public bool IsWeekChosen => ChosenWeek(gameMode).Value is not null;

    public Song GetCurrentSong() =>
        listSong.Count > 0 ? listSong[currentSongId] : throw new InvalidOperationException($"There are no songs for {gameMode}.");

    public void SetGameMode(GameMode mode)
    {
        if (mode == gameMode)
            return;
        gameMode = mode;
        UpdateListSong();
    }

    /// <summary>Makes this the current play and returns the name of its scene. Only boosts that wait for it, and the scores of a continued run, are kept.</summary>
    public string Begin(PlaySetup next)
    {
        bool isOtherList = next.Mode != gameMode;
        (setup, numRevival, scoreOfTry, isPlayOver) = (next with { Boosts = next.Boosts | setup.Boosts }, 0, 0, false);
        if (!mode.HasOwnDifficulty)
            chosenDifficulty.Value = next.Difficulty;
        if (isOtherList)
            UpdateListSong();

        string song = next.SongId.Replace(CloneEnding, "", StringComparison.Ordinal);
        if (IsStoryMode() || next.Mode == GameMode.EventMode)
        {
            if (song.Length == 0)
                song = index.OfWeek(currentWeek).FirstOrDefault()?.id ?? "";
            isSwapCharacter = false;
        }

        // Weeks of an event may share songs, so the week is compared too.
        Choose(song, next.Mode == GameMode.EventMode ? listSong.FindIndex(s => s.id == song && s.week == currentWeek) : index.Find(song));
        if (IsStoryMode())
            currentWeek = GetCurrentSong().week;   // testers can start any song, and its own week must end with it
        if (!next.IsContinued)
            (currentScore, weekScore, weekScoreWeek) = (0, 0, -1);
        return GetSceneGameName();
    }

    /// <summary>Called in menus: resets the options of the last play, but keeps its song and mode. Does nothing if no play has begun since the last call.</summary>
    public void EndPlay()
    {
        if (isPlayOver)
            return;
        isPlayOver = true;
        PlayerProgressStore.IsTutorialPlay = false;   // somebody may have left the first lesson; the next song has a pause button and a result
        bool isChosen = setup.Own is null && setup.Mode != GameMode.Food;   // not the song that lent its stage to own music, nor what the snack stall has served
        setup = setup.ForSong(isChosen ? setup.SongId : "");
        if (chosenDifficulty.Value is { } difficulty)
            gameDifficultMode = difficulty;
        else
            ResetDifficultyToDefault();
    }

    /// <summary>Returns the song of a play, even if the current list doesn't have it.</summary>
    public Song GetSong(PlaySetup play) =>
        (play.SongId.Length == 0 ? index.OfWeek(currentWeek).FirstOrDefault() : GetSong(play.SongId))
        ?? SongCatalogue.Current.Find(play.SongId)
        ?? (play.Rules.Songs == SongSet.CharacterTest ? songDataCharacterTest?.listSong.Find(s => s.id == play.SongId) : null)
        ?? GetCurrentSong();

    private static RunValue<int?> ChosenWeek(GameMode mode) =>
        mode == GameMode.EventMode ? chosenEventWeek : mode == GameMode.StoryModeNoteUp ? chosenRisingWeek : chosenStoryWeek;

    /// <summary>Keeps the chosen weeks of the stories, because a newer catalogue may number them differently.</summary>
    private void FollowWeeks(WeekMap before)
    {
        chosenStoryWeek.Value = Follow(chosenStoryWeek.Value);
        chosenRisingWeek.Value = Follow(chosenRisingWeek.Value);

        int? Follow(int? week) => week is { } number && before.Find(number) is { } info ? weeksInfo.Find(w => w.weekId == info.weekId)?.week : week;
    }

    /// <summary>Falls back to the first song if this one is unknown, so that the play can start anyway.</summary>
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
