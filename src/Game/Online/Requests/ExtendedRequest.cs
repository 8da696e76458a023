using System.Text.Json.Serialization;
using Engine;
using LanternBeat.Core;

namespace LanternBeat.Online;

/// <summary>What most requests say of the installation they come from.</summary>
public abstract class ExtendedRequest
{
    public const string Os = "android";   // servers know all of the game's builds by this name

    /// <summary>The private one, which no board shows.</summary>
    [JsonPropertyOrder(-1)] public string deviceId = DataStores.Instance.ProfileStore.GetDeviceId();
    [JsonPropertyOrder(-1)] public string gamePackageId = Application.PackageId;
    [JsonPropertyOrder(-1)] public string os = Os;
}

/// <summary>The answer to requests that only want to be done.</summary>
public class GeneralResponse
{
    public bool success;
}
