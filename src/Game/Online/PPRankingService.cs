using System.Text.Json;
using LanternBeat.Core;

namespace LanternBeat.Online;

/// <summary>Performance points: how well a song was played on a scale of its own, and the player's best of them.</summary>
public sealed class PPRankingService
{
    private const float Base = 3;
    private const int WeightStep = 5;   // percent that each further song counts less

    /// <summary>Own notes of the running play.</summary>
    public int noteCount { get; set; }

    public int maxCombo { get; set; }

    public static bool IsEnabled => GameConfig.PP_RANKING_ENABLE >= 1 && GameConfig.IS_CALL_API_REQUEST > 0;

    public static bool IsRankedMode(GameMode mode) => mode is GameMode.FreePlay or GameMode.StoryMode;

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

    public ListPlayerPPData LoadSongPPList() =>
        GameUtils.FromJson<ListPlayerPPData>(PlayerProgressStore.GetSongPPList(), "The list of best songs") ?? new();

    /// <summary>Keeps the points of a song if they are its best and among the best of all. True if they are.</summary>
    public bool RecordSongPP(string songId, int pp)
    {
        if (pp < 1)
            return false;
        var data = LoadSongPPList();
        var songs = data.listPlayerPP;
        var worst = songs.Find(song => song.songId == songId);
        if (worst is null && songs.Count >= GameConfig.TOP_PP_EACH_PLAYER)
            worst = songs.MinBy(song => song.pp);
        if (worst?.pp >= pp)
            return false;

        if (worst is not null)
            songs.Remove(worst);
        songs.Add(new() { songId = songId, pp = pp });
        songs.Sort(static (a, b) => b.pp.CompareTo(a.pp));
        PlayerProgressStore.SetSongPPList(JsonSerializer.Serialize(data));
        return true;
    }

    /// <summary>The best song counts in full, each further one less.</summary>
    public int TotalPP() => LoadSongPPList().listPlayerPP.Take(GameConfig.TOP_PP_EACH_PLAYER)
        .Select(static (song, i) => (int)MathF.Ceiling((100 - WeightStep * i) * song.pp / 100f)).Sum();
}
