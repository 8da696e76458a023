/*
 * Holds static defaults that RemoteConfig.LoadNewConfig can overwrite through the key in a field's
 * Remote attribute. The type of the field picks the parser, so changing an int to a float also
 * changes which texts are accepted. A number or colour that can't be parsed leaves the current
 * value in place.
 */
using Engine;

namespace LanternBeat.Core;

// Settings that the game doesn't read. They exist because remote configurations and stages may contain their names.
public static partial class GameConfig
{
    [Remote("CREDITURL")] public static string CREDIT_URL = "";
    public static string MAIN_GAME_ID = "";
    [Remote("MNBGEN")] public static int MAX_NUM_BOX_GEN = 16;
    [Remote("LHBLINEPOSY")] public static float LANDSCAPE_HAS_BANNER_LINE_POS_Y = -2;
    public static float MAX_DEVICE_ASPECT = 0.6f;
    [Remote("MINDCF")] public static float MIN_DIS_CHANGE_FOCUS = 1;
    [Remote("MTSMN")] public static float MIN_TIME_SHOW_MY_NOTE = 0.035f;
    [Remote("MTMNCL")] public static float MIN_TIME_MY_NOTE_CHANGE_LANE = 0.08f;
    [Remote("NUMBSSC")] public static float NUM_BEAT_SHOW_SUB_CHAR = 0.13f;
    [Remote("CTSBTCHPL")] public static int CUSTOM_SONG_BEAT_CHANGE_PLAYER = 16;
    [Remote("ISSHCHSELEC")] public static int IS_SHOW_CHARCTER_SELECTION = 1;
    [Remote("TWLSD")] public static int TIME_WAIT_LOAD_SONG_DATA = 5;
    [Remote("SDWEEKSRT")] public static int SONG_DATA_WEEK_SORT = 123456789;
    [Remote("EGABL")] public static int ENABLE_GOOGLE_ASSET_BUNDLE = 0;
    [Remote("GABDG")] public static int GOOGLE_ASSET_BUNDLE_DEBUG_1 = 1;
    [Remote("IDBAKD")] public static int IS_DOWNLOAD_BACKUP_DATA = 1;
    [Remote("COINBRBA")] public static float COIN_BOOST_RATE_BY_ADS = 3;
    [Remote("ISLDADSSG")] public static int IS_LOAD_ADS_SINGLE = 1;
    [Remote("GDPRENABLE")] public static float IS_GDPR_ENABLE = 0;
    [Remote("NTPGCSRATE")] public static int TIME_PLAY_GAME_SHOW_RATE = 2;
    [Remote("CHARBUILDEN")] public static int CHARACTER_BUILDER_ENABLE = 1;

    // Buttons and tabs have the colours of their pictures. TabHeader reads the remote main colour itself, since this default would replace them.
    [Remote("maColor")] public static Colour mainColor = new(160 / 255f, 221 / 255f, 1);
    [Remote("disColor")] public static Colour disableColor = new(107 / 255f, 107 / 255f, 107 / 255f);
    /// <summary>
    /// Computed once from the built-in mainColor, so a remote maColor doesn't shift it. Keep
    /// mainColor above it in this file: static fields are initialised in textual order, and between
    /// files of a partial class that order is undefined.
    /// </summary>
    [Remote("brColor")] public static Colour brighterColor = Shade(mainColor, 1);
    [Remote("buColor")] public static Colour buttonColor = new(0, 0, 0);
    [Remote("daColor")] public static Colour darkerColor = Shade(mainColor, -1);

    /// <summary>
    /// Moves red, green and blue by 140, 70 and 110 steps of 1/255. With direction -1, the main
    /// colour 160, 221, 255 becomes 20, 151, 145.
    /// </summary>
    private static Colour Shade(Colour colour, int direction) =>
        new(colour.R + direction * 140 / 255f, colour.G + direction * 70 / 255f, colour.B + direction * 110 / 255f);
}
