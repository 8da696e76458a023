namespace LanternBeat.Core;

// When ads are shown, and the ids for the ad networks.
public static partial class GameConfig
{
    // How often the game must have been started, or a song been played, before these are shown.
    [Remote("NTPGCSADS")] public static int NUMBER_TIME_PLAY_GAME_CAN_SHOW_ADS = 0; // songs
    [Remote("TPGSCSA")] public static int TIME_PLAY_GAME_SHOW_CHANGE_SCREEN_ADS = 2; // starts
    [Remote("NUMLVSBING")] public static int NUM_LEVEL_SHOW_BANNER_IN_GAME = 20; // songs
    [Remote("NTPGCSOADS")] public static int NUMBER_TIME_PLAY_GAME_CAN_SHOW_OPEN_ADS = 5; // starts
    [Remote("NTPGTSHBR")] public static int NUMBER_TIME_PLAY_GAME_TO_SHOW_BANNER_REWARD = 15; // starts

    // Seconds between ads.
    [Remote("TBTAVIDEO")] public static int TIME_BETWEEN_TWO_ADS_VIDEO = 5; // for callers that ask for main ads
    [Remote("TBTAVIDEO2")] public static int TIME_BETWEEN_TWO_ADS_VIDEO_2 = 60; // for all others
    [Remote("TBNAAAOA")] public static int TIME_BETWEEN_NORMAL_ADS_AND_APP_OPEN_ADS = 10;
    [Remote("TIMEWLAOA")] public static int TIME_WAIT_LOAD_APP_OPEN_ADS = 1;
    [Remote("NTSAOD")] public static int NUMBER_TIME_SHOW_APP_OPEN_ADS = 100; // in one run of the program

    // Banners.
    [Remote("ISBINGAME")] public static int IS_SHOW_BANNER_IN_GAME = 0;
    [Remote("UBANRIG")] public static int USE_BANNER_ADS_NO_REFRESH_IN_GAME = 0;
    [Remote("EBANTF")] public static int ENABLE_BANNER_IN_TWO_DORNEL = 1;
    [Remote("EBANLC2")] public static int ENABLE_BANNER_IN_LANDSCAPE_CONTROL_2 = 1;
    [Remote("EBANLC3")] public static int ENABLE_BANNER_IN_LANDSCAPE_CONTROL_3 = 1;

    // The game's own banners.
    [Remote("ISSHADSPU")] public static int IS_SHOW_MY_ADS_POPUP = 1;
    [Remote("UNAB")] public static int USE_CONFIGURED_ADS_BANNER = 0; // on: remote configuration or the hosted backend sends them; off: the game's server
    [Remote("ISGBANNERFU")] public static int IS_GET_BANNER_FROM_CLOUD_CONFIG = 0;
    [Remote("TIMEHOST")] public static string TIME_HOST = ""; // a service that tells the date, such as https://time.example; empty: the player's clock is used
    [Remote("HITHOST")] public static string HIT_COUNTER_HOST = ""; // a service that counts clicks on configured banners; empty: none
    [Remote("CLADSBNHRS")] public static int CLOUD_ADS_BANNER_EXPIRED_HOURS = 24;
    [Remote("CLADSBNFEN")] public static int CLOUD_ADS_BANNER_FULL_ENABLE = 1;
    [Remote("TOGACB")] public static int TIME_OUT_GAME_AFTER_CLICK_BANNER = 10; // seconds that the player must be away to earn the reward

    // Ad networks. If an id is empty, the one in the ad data is used.
    [Remote("ADSBANNER")] public static string MAIN_AD_NETWORK_BANNER_ID = "";
    [Remote("ADSFULLID")] public static string MAIN_AD_NETWORK_FULL_ID = "";
    [Remote("ADSREWARD")] public static string MAIN_AD_NETWORK_REWARD_ID = "";
    [Remote("ADSREFULL")] public static string MAIN_AD_NETWORK_REWARD_FULL_ID = "";
    [Remote("ADSOPENID")] public static string MAIN_AD_NETWORK_OPEN_ADS_ID = "";
    [Remote("ADSVOLUME")] public static float MAIN_AD_NETWORK_ADS_VOLUME = 0.5f;
    [Remote("ADNETAEM")] public static int MAIN_AD_NETWORK_ADS_EXPIRED_MINUTES = 60;
    [Remote("MEDIATIONADS")] public static string MEDIATION_ADS_ID = "";
    [Remote("ISFSUADS")] public static int IS_FORCE_SHOW_MEDIATION_ADS = 0;
    [Remote("ISSAWDS")] public static int IS_SHOW_ADS_WHEN_DOWNLOAD_SONG = 1;
}
