namespace LanternBeat.Online;

public sealed class GetUserInformationRequest : ExtendedRequest;

/// <summary>What the server knows about the player.</summary>
public sealed class GetUserInformationResponse
{
    public string email = "";
}

public sealed class FollowUsRequest : ExtendedRequest
{
    public string email = "";
}

public sealed class FollowUsResponse : GeneralResponse;
