namespace LanternBeat.Core;

// Health, boosts, and what happens after a failure.
public static partial class GameConfig
{
    [Remote("MAXHEL")] public static int MAX_HEALTH = 30; // a play starts with half of it
    [Remote("HINSAM")] public static int HEALTH_INCREASE_AMOUNT = 1;
    [Remote("HDCSAM")] public static int HEALTH_DESCREASE_AMOUNT = 1;
    [Remote("MAXHLNC")] public static int MAX_HEALTH_LONG_NOTE_CHANGE = 3;
    public static float HP_BONUS_BY_LONG_NOTE_RATIO = 1;

    [Remote("HELLMED")] public static int HELL_MODE_ENEMY_DAMAGE = 2;
    [Remote("HELLMEDMH")] public static int HELL_MODE_ENEMY_DAMAGE_MIN_HEALTH = 5; // the opponent can't take health below this
    [Remote("HELLMMINS")] public static int HELL_MODE_MIN_SPEED = 3;

    public static int TWO_DORNEL_MAX_HEALTH = 200;
    public static int MAX_COMBO_SCORE_BONUS = 5; // most points that a combo adds to a perfect hit in a duel

    [Remote("MAXHLFS")] public static int MAX_HEALTH_FOOD_SONG = 100;
    [Remote("DFHTHINCF")] public static int DEFAULT_HEALTH_INCREASE_FOOD = 1;

    // Factors of the boosts.
    public static float BOOST_HEALTH_RATE = 2;
    public static float BOOST_SPEED_DOWN_RATE = 0.8f;
    public static float BOOST_SPEED_UP_RATE = 2;

    // Revival.
    [Remote("NUMREVIVAL")] public static int NUMBER_REVIVAL_TIME = 2;
    [Remote("TIMEPGFR")] public static int TIME_PLAY_GAME_FREE_REVIVAL = 3; // revival is free in the first starts of the game
    [Remote("TIMEPSFR")] public static int TIME_PLAY_SONG_FREE_REVIVAL = 5; // and in the first seconds of a song
    [Remote("REPLDLGTYPE")] public static int REPLAY_DIALOG_TYPE = 0; // the ad for a revival: 0 prefers a rewarded interstitial, 1 a rewarded one
    [Remote("TIMEUDAR")] public static float TIME_UNDYING_AFTER_REVIVAL = 3;
    [Remote("TIMEMRBAR")] public static float TIME_MUSIC_ROLLBACK_AFTER_REVIVAL = 2;
}
