namespace LanternBeat.Core;

// Notes, lines and camera.
public static partial class GameConfig
{
    [Remote("DBSPEED")] public static float DEFAULT_BOX_SPEED = 6.25f; // world units a second
    [Remote("TFDBSPEED")] public static float TWO_DORNEL_DEFAULT_BOX_SPEED = 4.5f; // slower, because notes have a shorter way between two players
    [Remote("DBSIZE")] public static float DEFAULT_BOX_SIZE = 1.6f;
    [Remote("NOTESR")] public static float NOTE_SCALE_RATIO = 1;
    [Remote("OBOXT")] public static float OFFSET_BOX_TOUCHED = 1.5f; // distance from the line at which a note can be hit
    [Remote("MAXMTTAREA")] public static float MAX_MULTI_TOUCH_AREA = 2;

    // Height of the tap line for each of the player's settings.
    [Remote("TAPPOSSET")] public static int TAP_AREA_POS_SETTING = 0; // 0 low, 1 medium, 2 high, 3 the player's own; with low, notes are visible longest
    [Remote("LINEPOSYLOW")] public static float LINE_POS_Y_LOW = -4.5f;
    [Remote("LINEPOSY")] public static float LINE_POS_Y = -2.9f;
    [Remote("LINEPOSYHI")] public static float LINE_POS_Y_HIGH = -2;
    [Remote("LINEPOSYOLOW")] public static float LINE_POS_Y_OFFSET_LOW = 2; // least distance above a banner

    // Height of other lines.
    [Remote("PLINEPOSY")] public static float PERFECT_LINE_POS_Y = -1.1f;
    [Remote("LLINEPOSY")] public static float LANDSCAPE_LINE_POS_Y = -2.7f;
    [Remote("LLINEPOSYO")] public static float LANDSCAPE_LINE_POS_Y_OFFSET = 1.3f;
    [Remote("TFLINEPY")] public static float TWO_DORNEL_LINE_POS_Y = 4.2f;
    [Remote("TFHBLINEPY")] public static float TWO_DORNEL_HAS_BANNER_LINE_POS_Y = 3.8f;
    public static float SHOTTING_GAME_LINE_POS_Y = -1.1f; // high, so that targets are visible for long

    // Camera.
    [Remote("CAMDEFWITH")] public static float CAMERA_DEFAULT_WIDTH = 3.2f;
    [Remote("LANDCAMZOOM")] public static float LANDSCAPE_CAMERA_ZOOM_OUT = 1.3f;
    [Remote("MINTCF")] public static float MIN_TIME_CHANGE_FOCUS = 1;
    [Remote("TFMINTCF")] public static float TWO_DORNEL_MIN_TIME_CHANGE_FOCUS = 0.5f; // seconds before the camera of a duel turns again
    [Remote("TFMINDCF")] public static float TWO_DORNEL_MIN_DIS_CHANGE_FOCUS = 0.5f; // it turns early only if the other singer's next note is farther away than this, in units
    [Remote("NUMBCFCHAR")] public static int NUM_BPM_CHANGE_FOCUS_CHARACTER = 4; // beats
}
