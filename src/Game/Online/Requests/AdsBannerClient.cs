using Engine;
using LanternBeat.Core;

namespace LanternBeat.Online;

/// <summary>Fetches the game's own banners, and reports how often they were seen and clicked.</summary>
public sealed class AdsBannerClient(Component host) : ApiClientBase(host)
{
    private const string Path = "/adsBanners";

    private bool isSubmitting;

    public void GetBanners(Action<CloudAdsBannerCollection> onSuccess, Action? onFailed) =>
        Get(Path, new() { ["gamePackageId"] = Application.PackageId, ["os"] = ExtendedRequest.Os }, onSuccess, onFailed);

    public void ReportClick(OnAdsBannerClickedRequest request) => Post<object>(Path + "/click", request, null, null);

    /// <summary>Sends the counters. What the server has accepted is subtracted from them, and the rest is sent next time. Does nothing until the last request has been answered.</summary>
    public void SubmitEvents(AdsBannerEventRequest request)
    {
        if (isSubmitting)
            return;
        isSubmitting = true;
        DebugLogger.Log($"Events: {GameUtils.ToPrettyJson(request.bannerCounters)}");
        Post<GeneralResponse>(Path + "/events", request,
            answer =>
            {
                isSubmitting = false;
                Log.Info($"Submit banner events successfully!{answer.success}");
                if (!answer.success)
                    return;
                DataStores.Instance.BannerCounterStore.RemoveBannerCounters(request.bannerCounters);
                DataStores.Instance.BannerCounterStore.SaveBannerEventSubmissionDate();
            },
            () =>
            {
                isSubmitting = false;
                DebugLogger.Log("Submit banner events failed!");
            });
    }
}

/// <summary>Contains nothing about the player.</summary>
public sealed class OnAdsBannerClickedRequest
{
    public string bannerId = "";
    public string gamePackageId = Application.PackageId;
    public string os = ExtendedRequest.Os;
    public BannerCounter[] bannerCounters = [];
}

public sealed class AdsBannerEventRequest : ExtendedRequest
{
    public BannerCounter[] bannerCounters = [];
}
