using System.Text.Json.Nodes;
using Engine;
using LanternBeat.Core;

namespace LanternBeat.Online;

/// <summary>Requests for the hosted backend.</summary>
public static class GSHelper
{
    private const string Unknown = "No have function";

    /// <param name="adsId">The place where a banner is wanted.</param>
    /// <param name="callback">Always called: with the banners, or with null if there are none.</param>
    public static void RQGetAdsData(string gameId, string adsId, Action<BannerDataList?> callback)
    {
        var backend = GSRestAPI.Instance;
        backend.isUseBackupServer = GameConfig.IS_USE_BACKUP_SERVER > 0;
        var request = new JsonObject { ["get_banner_ads"] = true, ["gameId"] = gameId, ["adsId"] = adsId };
        backend.GetRequest(request.ToJsonString(), answer =>
        {
            Log.Info($"Banner + {gameId} - {adsId} : {answer}");
            bool isEmpty = answer.Trim() is "" or "{}" || answer.Contains(Unknown, StringComparison.Ordinal);
            callback(isEmpty ? null : GameUtils.FromJson<BannerDataList>(answer, "The list of banners"));
        }, () => callback(null), "ads_master.json");
    }
}
