using System.Text.Json;
using LanternBeat.Core;

namespace LanternBeat.Online;

/// <summary>Performance points: how well a song was played on a scale of its own, and the player's best of them.</summary>
public sealed class PPRankingService
{
    private const float Base = 3;

    /// <summary>Own notes of the running play.</summary>
    public int noteCount { get; set; }

    public int maxCombo { get; set; }

    public static bool IsEnabled => GameConfig.PP_RANKING_ENABLE >= 1 && GameConfig.IS_CALL_API_REQUEST > 0;

    /// <summary>What the best play of a song is worth.</summary>
    /// <param name="seconds">Length of the song.</param>
    /// <param name="speedRatio">In base speeds, at the highest difficulty.</param>
    /// <param name="noteGap">Seconds from note to note on average.</param>
    /// <param name="bonus">Of this song.</param>
    public static int ComputeMaxPP(float seconds, float speedRatio, float noteGap, int bonus) =>
        (int)MathF.Ceiling((seconds / 60 + speedRatio + Base + (noteGap > 0 ? 1 / noteGap : 0) + bonus) * 10);

    public static float DifficultyRatio(GameDifficultMode difficulty) => difficulty switch
    {
        GameDifficultMode.easy => GameConfig.MAX_PP_RATIO_EASY,
        GameDifficultMode.normal => GameConfig.MAX_PP_RATIO_NORMAL,
        GameDifficultMode.hard => GameConfig.MAX_PP_RATIO_HARD,
        _ => GameConfig.MAX_PP_RATIO_HELL,
    };

    /// <summary>What the running play is worth.</summary>
    /// <param name="accuracy">In percent.</param>
    /// <param name="difficultyPP">What it could be worth at most.</param>
    public int ComputePlayPP(float accuracy, int difficultyPP) =>
        noteCount == 0 ? 0 : (int)MathF.Ceiling(maxCombo * accuracy * difficultyPP / noteCount / 100);

    public static ListPlayerPPData LoadSongPPList() => Read(PlayerProgressStore.GetSongPPList());

    public static void SaveSongPPList(ListPlayerPPData data) => PlayerProgressStore.SetSongPPList(JsonSerializer.Serialize(data));

    /// <summary>Keeps the points of a song if they are its best and among the best of all. True if they are.</summary>
    public static bool RecordSongPP(string songId, int pp, int mostPP, GameDifficultMode difficulty, float speed)
    {
        var data = LoadSongPPList();
        if (!Add(data.listPlayerPP, new() { songId = songId, pp = pp, mostPP = mostPP, difficulty = difficulty, speed = speed }))
            return false;
        SaveSongPPList(data);
        ScorePost.Wake();
        return true;
    }

    /// <summary>The best song counts in full, each further one less. In percent.</summary>
    /// <param name="position">Among the best songs, from 0.</param>
    public static int WeightOf(int position) => Math.Max(100 - 5 * position, 0);

    public static int TotalPP() => LoadSongPPList().listPlayerPP.Take(GameConfig.TOP_PP_EACH_PLAYER)
        .Select(static (song, i) => (int)MathF.Ceiling(WeightOf(i) * song.pp / 100f)).Sum();

    /// <summary>The best songs of two lists, as they are stored.</summary>
    internal static string Join(string here, string elsewhere)
    {
        var data = Read(here);
        foreach (var song in Read(elsewhere).listPlayerPP)
            Add(data.listPlayerPP, song);
        return JsonSerializer.Serialize(data);
    }

    /// <summary>It may have come from a stranger's save, with holes in it.</summary>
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
