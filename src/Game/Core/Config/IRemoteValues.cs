namespace LanternBeat.Core;

/// <summary>A service that sends settings to players, as texts under short keys.</summary>
public interface IRemoteValues
{
    /// <summary>Whether the remote values have arrived.</summary>
    bool IsReady { get; }

    /// <summary>Returns null if the service doesn't send this key.</summary>
    string? Find(string key);
}
