namespace LanternBeat.Core;

// Switches of whole features.
public static partial class GameConfig
{
    // Around the play.
    [Remote("ISLOGINBE")] public static int IS_LOGIN_BONUS_ENABLED = 1;
    [Remote("GACHASE")] public static int GACHA_SYSTEM_ENABLE = 1;
    [Remote("EVENTSE")] public static int EVENT_SYSTEM_ENABLE = 1; // on unless 0
    [Remote("EVENT_XMAS")] public static int EVENT_XMAS = 0;
    [Remote("ISRAE")] public static int IS_REWARD_ACHIEVEMENT_ENABLED = 1;
    [Remote("ICOINSE")] public static int IS_COIN_SYSTEM_ENABLED = 1;
    [Remote("GAME_RESULT")] public static int GAME_RESULT = 0; // number of a variant of the result scene; 0 for the usual one
    [Remote("ERSONGIR")] public static int ENABLE_RECOMMEND_SONG_IN_RESULT = 1;
    [Remote("EINTROTEXT")] public static int ENABLE_INTRO_TEXT = 1;
    [Remote("LOCALABE")] public static int LOCAL_ADS_BANNER_ENABLE = 1;
    [Remote("IENSLE")] public static int IS_ENABLE_SONG_LEADERBOARD = 1;
    [Remote("PPRANKINGE")] public static int PP_RANKING_ENABLE = 1;
    [Remote("DEBUGMODEE")] public static int DEBUG_MODE_ENABLE = 1;

    // Songs and characters in the menus.
    [Remote("EDSONGBTN")] public static int ENABLE_DOWNLOAD_SONG_BUTTON = 0;
    [Remote("EDCHARBTN")] public static int ENABLE_DOWNLOAD_CHARACTER_BUTTON = 0;
    [Remote("DOWNWEEKE")] public static int DOWNLOAD_WEEK_ENABLE = 0;
    [Remote("SONGMPE")] public static int SONG_MUSIC_PREVIEW_ENABLE = 1;
    [Remote("CSONGOE2")] public static int CUSTOM_SONG_OPTION_2_ENABLE = 1;
    [Remote("UCSOD")] public static int UNLOCK_CUSTOM_SONG_OPTION_DEFAULT = 1;
    [Remote("SONGUIC")] public static int SONG_UI_CUSTOM = 1; // on only if 1; rows of songs have a play button if this or the next one is on, otherwise touching a row plays its song
    [Remote("CSONGOE")] public static int CUSTOM_SONG_OPTION_ENABLE = 0;
    [Remote("CUSWPSM")] public static int CAN_UNLOCK_SONG_WHEN_PLAY_STORY_MODE = 0;
    [Remote("ISLOCKNTUP")] public static int IS_LOCK_NOTE_UP = 0;
    [Remote("ISLKSWCH")] public static int IS_LOCK_SWAP_CHARACTER = 0;

    // Whether a play uses the cosmetics that the player has chosen.
    [Remote("CHEALTHBARE")] public static int CUSTOM_HEALTH_BAR_ENABLE = 1;
    [Remote("CTOUCHEFFE")] public static int CUSTOM_TOUCH_EFFECT_ENABLE = 1;
    [Remote("CCOMBOTE")] public static int CUSTOM_COMBO_TEXT_ENABLE = 1;
    [Remote("COUNTDOWNSGE")] public static int COUNT_DOWN_START_GAME_ENABLE = 1;
    [Remote("CTAPAREAPE")] public static int CUSTOM_TAP_AREA_POSITION_ENABLE = 1; // on unless 0

    // The play.
    [Remote("SKILLENABLE")] public static int ENABLE_CHARACTER_SKILL = 0;
    [Remote("ISSHOWCHAR")] public static int IS_SHOW_CHARACTER = 1;
    [Remote("ISOPNINTU")] public static int IS_SHOW_OP_NOTE_IN_TUTORIAL = 1; // the tutorial switches it on and off
    [Remote("ISASEIF")] public static int IS_SHOW_ANIMATION_START_END_IN_FREEPLAY = 1; // on unless 0
    [Remote("SCOMBOITE")] public static int SHOW_COMBO_IN_TURN_ENABLE = 1; // on unless 0
    [Remote("MNHFEE")] public static int MULTI_NOTE_HIT_FADE_EFFECT_ENABLE = 1; // on unless 0
    [Remote("ALACENTYE")] public static int ADJUST_LATENCY_ENABLE = 1;
}
