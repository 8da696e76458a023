namespace LanternBeat.Core;

/// <summary>A service that sends settings to players, as texts under short keys.</summary>
public interface IRemoteValues
{
    /// <summary>The values are there.</summary>
    bool IsReady { get; }

    /// <summary>Null for a key that it doesn't carry.</summary>
    string? Find(string key);
}
