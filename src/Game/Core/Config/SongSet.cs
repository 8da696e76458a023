namespace LanternBeat.Core;

/// <summary>Which songs a mode shows.</summary>
public enum SongSet
{
    /// <summary>All but those of events.</summary>
    All,

    /// <summary>Those that are part of the story.</summary>
    Story,

    /// <summary>Those of which notes may rise.</summary>
    Rising,

    RisingStory,

    /// <summary>Those of the event that was chosen.</summary>
    Event,

    /// <summary>A catalogue of its own.</summary>
    CharacterTest,
}
