namespace LanternBeat.Core;

/// <summary>What the stores need to know about a song.</summary>
public interface ISongEntry
{
    string Id { get; }

    SongUnlockType UnlockType { get; }
}
