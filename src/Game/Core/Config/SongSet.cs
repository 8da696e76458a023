namespace LanternBeat.Core;

/// <summary>Which songs a mode shows.</summary>
public enum SongSet
{
    /// <summary>All songs except those of events.</summary>
    All,

    /// <summary>Songs of the story.</summary>
    Story,

    /// <summary>Songs that can be played with rising notes.</summary>
    Rising,

    RisingStory,

    /// <summary>Songs of the chosen event.</summary>
    Event,

    /// <summary>Songs from a separate catalogue.</summary>
    CharacterTest,
}
