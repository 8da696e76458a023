namespace LanternBeat.Core;

// Performance points, and asking for ratings.
public static partial class GameConfig
{
    public static string PP_RANKING_TABLE_KEY = "pp10"; // a new key starts a new ranking
    public static int TOP_PP_EACH_PLAYER = 20; // number of best songs that count
    [Remote("TOPPPR")] public static int TOP_PLAYER_PP_RANKING = 100;
    [Remote("TOTALPPR")] public static int TOTAL_PLAYER_PP_RANKING = 1000;
    [Remote("NUMPPPB")] public static int NUM_PLAYER_PP_BEFORE = 2;
    [Remote("TOPPPCSP")] public static int TOP_PERCENT_PLAYER_CAN_SUBMIT_PP = 10;
    [Remote("MAXPPRE")] public static float MAX_PP_RATIO_EASY = 1;
    [Remote("MAXPPRN")] public static float MAX_PP_RATIO_NORMAL = 1.5f;
    [Remote("MAXPPRH")] public static float MAX_PP_RATIO_HARD = 2;
    [Remote("MAXPPRHE")] public static float MAX_PP_RATIO_HELL = 3;

    // Asking the player to rate the game.
    [Remote("RATEAPPTP")] public static int RATE_APP_TOP_PERCENT = 10;
    [Remote("MINHTHRA")] public static int MIN_HOUR_TO_SHOW_RATE_APP = 24;
}
