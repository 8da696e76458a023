namespace LanternBeat.Core;

// Languages, scenes and the ways to play.
public static partial class GameConfig
{
    [Remote("SLANGUAGEE")] public static int SETTING_LANGUAGE_ENABLE = 1; // 0: English only

    /// <summary>Don't change the order: the language setting is stored as an index.</summary>
    public static string[] LANGUAGES_CODE = ["de", "en", "es", "fr", "it", "ja", "ko", "pt", "ru", "vi", "zh-CN"];

    public static string[] LANGUAGES_NAME =
        ["Deutsch", "English", "Español", "Français", "Italiano", "日本語", "한국어", "Português", "русский язык", "Tiếng Việt", "简体中文"];

    public static int DEFAULT_NOTE_DIRECTION = 0;
    [Remote("DGDMODE")] public static int DEFAULT_GAME_DIFFICULT_MODE = 1;

    // Number of the story week that unlocks a mode.
    [Remote("TFMUW")] public static int TWO_DORNEL_MODE_UNLOCK_WEEK = 0;
    [Remote("NUMUW")] public static int NODE_UP_MODE_UNLOCK_WEEk = 0;
    [Remote("CHMUW")] public static int CHALLENGE_UNLOCK_WEEK = 1;
    [Remote("THMUW")] public static int PLINKROW_MODE_UNLOCK_WEEK = 2;
    [Remote("SGMUW")] public static int SHOTTING_GAME_MODE_UNLOCK_WEEK = 3;
    [Remote("CTMUW")] public static int CHARACTER_TEST_MODE_UNLOCK_WEEK = -1;

    [Remote("IGTSGIFT")] public static int IS_GO_TO_SCENE_GAME_IN_FIRST_TIME = 1; // on only if 1
    [Remote("TUTOSID")] public static string TUTORIAL_SONG_ID = "tutorial";
    public static string DEFAULT_GUN_ID = "sparkler-tube";
    [Remote("UNLOCKCID")] public static string UNLOCK_CHARACTER_ID_DEFAULT = "bram,mochi,fox"; // unlocked from the start

    // What the player may replace for a play, its stage or its music. One of the four values below.
    [Remote("CUSTOMMOS")] public static int CUSTOM_MAP_OR_SONG_ENABLE = 1;
    public const int DISABLE_ALL = 0;
    public const int ENABLE_ALL = 1;
    public const int CUSTOM_MAP_ENABLE = 2;
    public const int CUSTOM_SONG_ENABLE = 3;
}
