namespace LanternBeat.Core;

/// <summary>What the stores have to know of a song.</summary>
public interface ISongEntry
{
    string Id { get; }

    SongUnlockType UnlockType { get; }
}
