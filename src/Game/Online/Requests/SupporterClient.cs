using Engine;
using LanternBeat.Core;

namespace LanternBeat.Online;

/// <summary>Sends messages from players to the makers of the game.</summary>
public sealed class SupporterClient(Component host) : ApiClientBase(host)
{
    private const string Path = "/supporter";

    public void SendFeedback(SendFeedbackRequest request, Action<SendFeedbackResponse> onSuccess, Action onFailed) =>
        Post(Path + "/feedback", request, onSuccess, onFailed);

    /// <summary>Subscribes an address to news by e-mail.</summary>
    public void FollowUs(FollowUsRequest request, Action<FollowUsResponse> onSuccess, Action onFailed) =>
        Post(Path + "/follow-us", request, onSuccess, onFailed);

    /// <summary>Asks for the e-mail address that this installation has sent before.</summary>
    public void GetUserInformation(Action<GetUserInformationResponse> onSuccess, Action onFailed)
    {
        var request = new GetUserInformationRequest();
        Get(Path + "/user-information",
            new() { ["os"] = request.os, ["deviceId"] = request.deviceId, ["gamePackageId"] = request.gamePackageId }, onSuccess, onFailed);
    }
}
