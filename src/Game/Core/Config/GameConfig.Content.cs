namespace LanternBeat.Core;

// Where songs and cosmetics come from, and how long downloads are kept.
public static partial class GameConfig
{
    /// <summary>Server of downloadable content, such as https://content.example. If empty, there is only packed content.</summary>
    public static string CONTENT_HOST = "";

    // Addresses of the cosmetics. If one is empty, the address in the collection is used. They must stand below CONTENT_HOST, from which they are made.
    [Remote("NOTCU")] public static string NOTE_CLOUD_URL = HostedNotes;
    [Remote("HEACU")] public static string HEALTHBAR_CLOUD_URL = HostedHealthBars;
    [Remote("TOUEU")] public static string TOUCH_EFFECT_CLOUD_URL = HostedTouchEffects;
    [Remote("CBTCU")] public static string COMBO_TEXT_EFFECT_CLOUD_URL = HostedComboTexts;
    [Remote("CDSGCU")] public static string COUNT_DOWN_START_GAME_CLOUD_URL = HostedCountdowns;
    [Remote("CHACU")] public static string CHARACTER_CLOUD_URL = "";
    [Remote("SONGDTURL")] public static string SONG_DATA_URL = "";
    [Remote("SONGDTBURL")] public static string SONG_DATA_BACKUP_URL = "";
    [Remote("SONGDTAURL")] public static string SONG_DATA_ADS_URL = "";

    [Remote("ETLSD")] public static int ENABLE_TO_LOAD_SONG_DATA = 1;
    [Remote("ETLSDA")] public static int ENABLE_TO_LOAD_SONG_DATA_ADS = 1;
    [Remote("TIMEWDTCS")] public static int TIME_WAIT_DOWNLOAD_TO_CHANGE_SERVER = 20;
    [Remote("ISUSEBSER")] public static int IS_USE_BACKUP_SERVER = 0;
    [Remote("ISCLLAPI")] public static int IS_CALL_API_REQUEST = 1; // off: the game asks the backend for nothing

    // Hours after which downloads expire.
    [Remote("NHEXSONG")] public static int NUM_HOUR_EXPIRE_SONGDATA = 12;
    public static int NUM_HOUR_EXPIRE_SONGDATA_ADS = 48;
    [Remote("NHEDD")] public static int NUM_HOUR_EXPIRE_DOWNLOAD_DATA = 999999; // -1: download again each time
    [Remote("BICINH")] public static int BANNER_IMAGE_CACHE_IN_HOURS = 72;

    // The cosmetics have the same paths on every content server.
    private static string HostedNotes => Collection("ListNoteResourceCollection/5.2", "ListNoteResourceCollection");
    private static string HostedHealthBars => Collection("HealthBarResourceCollection2/5.2", "HealthBarResourceCollection");
    private static string HostedTouchEffects => Collection("TouchEffectResourceCollection/1.0", "TouchEffectResourceCollection");
    private static string HostedComboTexts => Collection("ComboTextResourceCollection/1.0", "ComboTextResourceCollection");
    private static string HostedCountdowns => Collection("CountDownStartGameResourceCollection/5.2", "CountDownStartGameResourceCollection");

    /// <summary>Sets the server and the addresses of its cosmetics.</summary>
    internal static void UseContentHost(string host)
    {
        if (host == CONTENT_HOST)
            return;
        CONTENT_HOST = host;
        NOTE_CLOUD_URL = HostedNotes;
        HEALTHBAR_CLOUD_URL = HostedHealthBars;
        TOUCH_EFFECT_CLOUD_URL = HostedTouchEffects;
        COMBO_TEXT_EFFECT_CLOUD_URL = HostedComboTexts;
        COUNT_DOWN_START_GAME_CLOUD_URL = HostedCountdowns;
    }

    private static string Collection(string folder, string name) =>
        CONTENT_HOST.Length == 0 ? "" : $"{CONTENT_HOST.TrimEnd('/')}/{folder}/{PACKAGE_ID}/Android/{name}";
}
