using System.Text.Json;
using LanternBeat.Core;

namespace LanternBeat.Online;

/// <summary>Computes performance points, which say how well a song was played, and keeps the player's best songs.</summary>
public sealed class PPRankingService
{
    private const float Base = 3;

    /// <summary>Number of the player's notes in the current play.</summary>
    public int noteCount { get; set; }

    public int maxCombo { get; set; }

    public static bool IsEnabled => GameConfig.PP_RANKING_ENABLE >= 1 && GameConfig.IS_CALL_API_REQUEST > 0;

    /// <summary>Returns the most points that a song can earn.</summary>
    /// <param name="seconds">Length of the song.</param>
    /// <param name="speedRatio">Speed at the highest difficulty, relative to the base speed of notes.</param>
    /// <param name="noteGap">Average time between two notes in seconds.</param>
    /// <param name="bonus">Set by the song.</param>
    public static int ComputeMaxPP(float seconds, float speedRatio, float noteGap, int bonus) =>
        (int)MathF.Ceiling((seconds / 60 + speedRatio + Base + (noteGap > 0 ? 1 / noteGap : 0) + bonus) * 10);

    public static float DifficultyRatio(GameDifficultMode difficulty) => difficulty switch
    {
        GameDifficultMode.easy => GameConfig.MAX_PP_RATIO_EASY,
        GameDifficultMode.normal => GameConfig.MAX_PP_RATIO_NORMAL,
        GameDifficultMode.hard => GameConfig.MAX_PP_RATIO_HARD,
        _ => GameConfig.MAX_PP_RATIO_HELL,
    };

    /// <summary>Returns the points of the current play.</summary>
    /// <param name="accuracy">In percent.</param>
    /// <param name="difficultyPP">Most points that the play can earn.</param>
    public int ComputePlayPP(float accuracy, int difficultyPP) =>
        noteCount == 0 ? 0 : (int)MathF.Ceiling(maxCombo * accuracy * difficultyPP / noteCount / 100);

    public static ListPlayerPPData LoadSongPPList() => Read(PlayerProgressStore.GetSongPPList());

    public static void SaveSongPPList(ListPlayerPPData data) => PlayerProgressStore.SetSongPPList(JsonSerializer.Serialize(data));

    /// <summary>Stores the points of a song if they are its best and among the player's best. Returns whether they are.</summary>
    public static bool RecordSongPP(string songId, int pp, int mostPP, GameDifficultMode difficulty, float speed)
    {
        var data = LoadSongPPList();
        if (!Add(data.listPlayerPP, new() { songId = songId, pp = pp, mostPP = mostPP, difficulty = difficulty, speed = speed }))
            return false;
        SaveSongPPList(data);
        ScorePost.Wake();
        return true;
    }

    /// <summary>Returns how much of a song's points count, in percent. The best song counts in full, each further one less.</summary>
    /// <param name="position">Rank among the player's best songs, starting at 0.</param>
    public static int WeightOf(int position) => Math.Max(100 - 5 * position, 0);

    public static int TotalPP() => LoadSongPPList().listPlayerPP.Take(GameConfig.TOP_PP_EACH_PLAYER)
        .Select(static (song, i) => (int)MathF.Ceiling(WeightOf(i) * song.pp / 100f)).Sum();

    /// <summary>Joins two stored lists and keeps the best songs.</summary>
    internal static string Join(string here, string elsewhere)
    {
        var data = Read(here);
        foreach (var song in Read(elsewhere).listPlayerPP)
            Add(data.listPlayerPP, song);
        return JsonSerializer.Serialize(data);
    }

    /// <summary>Leaves out entries without a song: the text may come from a stranger's backup.</summary>
    private static ListPlayerPPData Read(string text)
    {
        var data = GameUtils.FromJson<ListPlayerPPData>(text, "The list of best songs") ?? new();
        data.listPlayerPP = [.. (data.listPlayerPP ?? []).Where(static song => song is { songId.Length: > 0 })];
        return data;
    }

    private static bool Add(List<PlayerPPData> songs, PlayerPPData play)
    {
        if (play.pp < 1)
            return false;
        var worst = songs.Find(song => song.songId == play.songId);
        if (worst is null && songs.Count >= GameConfig.TOP_PP_EACH_PLAYER)
            worst = songs.MinBy(song => song.pp);
        if (worst?.pp >= play.pp)
            return false;

        if (worst is not null)
            songs.Remove(worst);
        songs.Add(play);
        songs.Sort(static (a, b) => b.pp.CompareTo(a.pp));
        return true;
    }
}
