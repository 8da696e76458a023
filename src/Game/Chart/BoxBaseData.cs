namespace LanternBeat.Chart;

/// <summary>Note of a chart. Its flags change while the song is played.</summary>
public sealed class BoxBaseData
{
    /// <summary>Lane id of entries that nobody plays.</summary>
    public const int NotPlayable = -1;

    /// <summary>Lane id: 0 to 3, or 4 to 7 for the second set of lanes.</summary>
    public int note_id;

    /// <summary>Whether the note belongs to the player's side.</summary>
    public bool mustHitSection;

    /// <summary>Whether <see cref="SwapSide"/> has moved the note to the other side for this play.</summary>
    public bool isSideSwapped;

    /// <summary>Whether the note belongs to the companion.</summary>
    public bool gfSection;

    public string note_tag = "";

    /// <summary>Seconds to hold; 0 for a tap.</summary>
    public float length;

    /// <summary>Seconds from the start of the song.</summary>
    public float start_time;

    /// <summary>Tempo mark in beats per minute; -1 for notes without one.</summary>
    public int bpm = -1;

    /// <summary>Pitch for voices and instruments.</summary>
    public int midi;

    /// <summary>Whether the play has already spawned or passed the note.</summary>
    public bool isGenerate;

    public bool isPlayed;

    /// <summary>Whether the note is left out of the play.</summary>
    public bool isSkip;

    /// <summary>Whether a remapping rule or the assignment of voices has changed the note.</summary>
    public bool isMapped;

    public bool isPlayerVoice;
    public bool isOpVoice;

    /// <summary>Seconds from its end to the next note of the same singer. If it is short, the voice fades out faster.</summary>
    public float rest = float.PositiveInfinity;

    public NoteMappingItem? mappingItem;
    public string? voiceDebugInfo;

    /// <summary>Added to the drawing order, so that the note lies over the next one of its lane where they overlap.</summary>
    public int offsetSortingOrder;

    /// <summary>False for notes that are hit together with another one, which stands for all of them.</summary>
    public bool isMainNote = true;

    public bool isCombineNote;

    /// <summary>Number of the turn that the note belongs to. A turn is a run of notes of one side without a long pause.</summary>
    public int turnIndex;

    public bool isLastNoteOfTurn;

    public BoxBaseData()
    {
    }

    /// <summary>Copies a note for a play. Its turn and its group aren't copied, since they are worked out for each play.</summary>
    public BoxBaseData(BoxBaseData other)
    {
        note_id = other.note_id;
        mustHitSection = other.mustHitSection;
        gfSection = other.gfSection;
        note_tag = other.note_tag;
        length = other.length;
        start_time = other.start_time;
        bpm = other.bpm;
        midi = other.midi;
        isGenerate = other.isGenerate;
        isPlayed = other.isPlayed;
        isSkip = other.isSkip;
        isMapped = other.isMapped;
        isPlayerVoice = other.isPlayerVoice;
        isOpVoice = other.isOpVoice;
        rest = other.rest;
        mappingItem = other.mappingItem;
        voiceDebugInfo = other.voiceDebugInfo;
        offsetSortingOrder = other.offsetSortingOrder;
        isMainNote = other.isMainNote;
    }

    public bool IsLongNote => length > 0;

    public float end_time => start_time + length;

    /// <summary>Moves the note to the other side, or back. Repeating a call changes nothing, so a song can be played again.</summary>
    public void SwapSide(bool swapped)
    {
        mustHitSection ^= swapped != isSideSwapped;
        isSideSwapped = swapped;
    }
}
