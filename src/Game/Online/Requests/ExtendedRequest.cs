using System.Text.Json.Serialization;
using Engine;
using LanternBeat.Core;

namespace LanternBeat.Online;

/// <summary>Base class for requests that say which installation they come from.</summary>
public abstract class ExtendedRequest
{
    public const string Os = "android";   // the server knows all builds of the game by this name

    /// <summary>The private id, which no leaderboard shows.</summary>
    [JsonPropertyOrder(-1)] public string deviceId = DataStores.Instance.ProfileStore.GetDeviceId();
    [JsonPropertyOrder(-1)] public string gamePackageId = Application.PackageId;
    [JsonPropertyOrder(-1)] public string os = Os;
}

/// <summary>An answer that only says whether the request was successful.</summary>
public class GeneralResponse
{
    public bool success;
}
