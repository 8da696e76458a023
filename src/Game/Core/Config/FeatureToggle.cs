/*
 * Ties each switchable part of the game to its remote key through an attribute. ConfigTable reads
 * the keys by reflection into a dictionary that KeyOf searches, so a member without the attribute,
 * or two with one number, would make the table's initialisation throw.
 */
namespace LanternBeat.Core;

/// <summary>Parts of the game that can be switched off with a remote value. Templates name them; code mostly reads the setting with the same key in <see cref="GameConfig"/>.</summary>
public enum FeatureToggle
{
    [Remote("ODEFAULT")] DEFAULT = 0,
    [Remote("ONOTEUP")] NOTE_UP_MODE = 1,
    [Remote("OTWODN")] TWO_DORNEL_MODE = 2,
    [Remote("OCHALLEGE")] CHALLENGE_MODE = 3,
    [Remote("OPLINKROW")] PLINKROW_MODE = 4,
    [Remote("OSHOOTINGG")] SHOOTING_GAME_MODE = 5,
    [Remote("OCHARTEST")] CHARACTER_TEST_MODE = 6,
    [Remote("OLSBT")] LUCKY_STAR_BOOST_ITEM = 7,
    [Remote("ISCLLAPI")] IS_CALL_API_REQUEST = 8,
    [Remote("FOOD_MODE")] FOOD_MODE = 9,
    [Remote("OCHARTEST2")] CHARACTER_TEST_MODE2 = 10,
    [Remote("OFPLMODE")] FREE_PLAY_LANDSCAPE_MODE = 11,
    /// <summary>
    /// Shares its key with CUSTOM_MAP_OR_SONG_ENABLE, which holds more than on and off: 2 allows
    /// only the stage, 3 only the music.
    /// </summary>
    [Remote("CUSTOMMOS")] CUSTOM_MAP_OR_SONG = 12,
    [Remote("SONGOPTIONE")] CUSTON_SONG_OPTION_ENABLE = 13,
    [Remote("CHEALTHBARE")] CUSTOM_HEALTH_BAR_ENABLE = 14,
    [Remote("CTOUCHEFFE")] CUSTOM_TOUCH_EFFECT_ENABLE = 15,
    [Remote("CCOMBOTE")] CUSTOM_COMBO_TEXT_ENABLE = 16,
    /// <summary>
    /// Corresponds to ADJUST_LATENCY_ENABLE by key alone, as the two names are spelled differently.
    /// </summary>
    [Remote("ALACENTYE")] ADJUST_LACENTY_ENABLE = 1000,
    [Remote("SLANGUAGEE")] SETTING_LANGUAGE_ENABLE = 1001,
    [Remote("COUNTDOWNSGE")] COUNT_DOWN_START_GAME_ENABLE = 1002,
    [Remote("PRACMODEE")] PRACTICE_MODE_ENABLE = 1003,
    [Remote("MNHFEE")] MULTI_NOTE_HIT_FADE_EFFECT_ENABLE = 1004,
    [Remote("PPRANKINGE")] PP_RANKING_ENABLE = 1005,
    [Remote("CSONGOE2")] CUSTOM_SONG_OPTION_2_ENABLE = 1006,
    [Remote("CTAPAREAPE")] CUSTOM_TAP_AREA_POSITION_ENABLE = 1007,
    [Remote("SONGMPE")] SONG_MUSIC_PREVIEW_ENABLE = 1015,
    [Remote("CHARBUILDEN")] CHARACTER_BUILDER_ENABLE = 2001,
}
