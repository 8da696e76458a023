using Engine;

namespace LanternBeat.Core;

/// <summary>
/// All tunable settings with their built-in values. Remote configuration and scene files find the fields by name.
/// Read a setting when you need it and don't keep a copy, since remote values arrive after the start.
/// Numbers are also used as switches: above 0 is on, unless a comment says otherwise. Times are in seconds, distances in world units.
/// </summary>
public static partial class GameConfig
{
    public static string GAME_VERSION_STR => Application.Version;

    /// <summary>Identifies the game in stores and for its own backend.</summary>
    public const string PACKAGE_ID = "com.lanternbeat.game";

    /// <summary>Store that offers the game, such as https://store.example. If empty, nobody is asked for a rating.</summary>
    [Remote("STOREHOST")] public static string STORE_HOST = "";

    public static string GAME_URL => $"{STORE_HOST}/store/apps/details?id={Application.PackageId}";

    // Links. Empty ones aren't offered.
    [Remote("CSDISU")] public static string DISCORD_URL = "";
    [Remote("CSFBU")] public static string FACEBOOK_URL = "";
    [Remote("CSTTU")] public static string TIKTOK_URL = "";
    [Remote("CSYTU")] public static string VIDEO_SITE_URL = "";
    [Remote("POLICYURL")] public static string PRIVACY_POLICY_URL = "";
    [Remote("PPRANKINGHU")] public static string PP_RANKING_HELP_URL = "";
    public static string GUIDE_USE_VPN_URL = "";
    [Remote("DSONGATU")] public static string DEFAULT_SONG_ADS_TARGET_URL = "";

    // Notices about newer versions.
    [Remote("NEWVGURL")] public static string NEW_VERSION_GAME_URL = "";
    [Remote("NEWVGFUURL")] public static string NEW_VERSION_GAME_URL_FORCE_UPDATE = "";
    [Remote("NEWVGDM")] public static string NEW_VERSION_GAME_DIALOG_MESSAGE = "We have new version of {song_name} of {week_name}, do you want to try?";
    [Remote("WEEKIDHNV")] public static string WEEK_ID_HAS_NEW_VERSION = ""; // ids, separated by commas
    [Remote("ISSFUWCW")] public static int IS_SHOW_FORCE_UPDATE_WHEN_CLEAR_WEEK = 0; // on unless 0
    [Remote("NWEEKCWSFU")] public static int NUM_WEEK_CLEARED_WILL_SHOW_FORCE_UPDATE = -1; // shown after this many weeks and one more; -1: after all weeks
    [Remote("COUNTRYHOST")] public static string COUNTRY_HOST = ""; // a service that tells the country, such as https://geo.example; empty: none
    [Remote("COUNTRYNCA")] public static string COUNTRY_NEED_CONTACT_ADMIN = "CN"; // country codes, separated by commas
}
