using System.Text.Json.Serialization;
using Engine;
using LanternBeat.Core;

namespace LanternBeat.Online;

/// <summary>A message from a player to the makers of the game.</summary>
public sealed class Feedback
{
    public string userId = DataStores.Instance.ProfileStore.GetDeviceId();
    public int type;
    public string gamePackageId = Application.PackageId;
    public string email = "";
    public string content = "";

    [JsonIgnore]
    public FeedbackType Type
    {
        get => (FeedbackType)type;
        set => type = (int)value;
    }

    [JsonIgnore]
    public string Email
    {
        get => email;
        set => email = value;
    }

    [JsonIgnore]
    public string Content
    {
        get => content;
        set => content = value;
    }
}

/// <summary>The number is sent, and the name is shown to players.</summary>
public enum FeedbackType
{
    Others = 0,
    Bug = 1,
    NewFeature = 2,
}

public sealed class SendFeedbackRequest
{
    public Feedback feedback = new();
}

/// <summary>If the server refuses, <see cref="message"/> says why.</summary>
public sealed class SendFeedbackResponse : GeneralResponse
{
    public string id = "";
    public string message = "";
}
