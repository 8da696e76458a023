using System.Text.Json.Serialization;
using Engine;
using LanternBeat.Core;

namespace LanternBeat.Ads;

/// <summary>Ids under which the ad networks know the game. The publisher fills them in; the remote configuration may change them.</summary>
public sealed class AdsData
{
    // App id at the ad network, and key at the mediation service, which passes on ads of many networks.
    public string app_id = "";
    public string mediation_app_key = "";

    // Unit ids, one for each kind of ad.
    public string banner_id = "";
    public string banner_no_refresh_id = "";
    public string full_video_id = "";
    public string reward_video_id = "";
    public string reward_full_id = "";
    public string app_open_ad_id = "";

    private static AdsData? instance;

    [JsonIgnore]
    public string MediationKey => GameConfig.MEDIATION_ADS_ID.Length > 0 ? GameConfig.MEDIATION_ADS_ID : mediation_app_key;

    /// <summary>The first call returns the ids as they were shipped. Later calls apply the changes of the remote configuration.</summary>
    public static AdsData Get()
    {
        if (instance is null)
            return instance = Resources.Load<AdsData>("Ads/AdsData") ?? new();
        Change(ref instance.banner_id, GameConfig.MAIN_AD_NETWORK_BANNER_ID);
        Change(ref instance.full_video_id, GameConfig.MAIN_AD_NETWORK_FULL_ID);
        Change(ref instance.reward_video_id, GameConfig.MAIN_AD_NETWORK_REWARD_ID);
        Change(ref instance.reward_full_id, GameConfig.MAIN_AD_NETWORK_REWARD_FULL_ID);
        Change(ref instance.app_open_ad_id, GameConfig.MAIN_AD_NETWORK_OPEN_ADS_ID);
        return instance;
    }

    private static void Change(ref string id, string configured)
    {
        if (configured.Length > 0)
            id = configured;
    }
}
