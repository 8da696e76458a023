using Engine;

namespace LanternBeat.Online;

/// <summary>Speaks to the makers of the game.</summary>
public sealed class SupporterClient(Component host) : ApiClientBase(host)
{
    private const string Path = "/supporter";

    public void SendFeedback(SendFeedbackRequest request, Action<SendFeedbackResponse> onSuccess, Action onFailed) =>
        Post(Path + "/feedback", request, onSuccess, onFailed);

    /// <summary>For news by e-mail.</summary>
    public void FollowUs(FollowUsRequest request, Action<FollowUsResponse> onSuccess, Action onFailed) =>
        Post(Path + "/follow-us", request, onSuccess, onFailed);

    /// <summary>The address that this installation has left.</summary>
    public void GetUserInformation(Action<GetUserInformationResponse> onSuccess, Action onFailed)
    {
        var request = new GetUserInformationRequest();
        Get(Path + "/user-information",
            new() { ["os"] = request.os, ["deviceId"] = request.deviceId, ["gamePackageId"] = request.gamePackageId }, onSuccess, onFailed);
    }
}
