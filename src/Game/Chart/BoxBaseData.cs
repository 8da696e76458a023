namespace LanternBeat.Chart;

/// <summary>One play note of a chart. The play loop changes its flags in place.</summary>
public sealed class BoxBaseData
{
    /// <summary>The id of entries that no one plays.</summary>
    public const int NotPlayable = -1;

    /// <summary>Lane id: 4 to 7 are a second lane set.</summary>
    public int note_id;

    /// <summary>A note of the player character's part.</summary>
    public bool mustHitSection;

    /// <summary>The sides of this note have changed places for the present play.</summary>
    public bool isSideSwapped;

    /// <summary>A note of the companion.</summary>
    public bool gfSection;

    public string note_tag = "";

    /// <summary>Seconds to hold; 0 for a tap.</summary>
    public float length;

    /// <summary>Seconds from the start of the song.</summary>
    public float start_time;

    /// <summary>A tempo mark, or -1.</summary>
    public int bpm = -1;

    /// <summary>Pitch for voices and instruments.</summary>
    public int midi;

    /// <summary>Spawned or passed by the play loop.</summary>
    public bool isGenerate;

    public bool isPlayed;

    /// <summary>Dropped from the play.</summary>
    public bool isSkip;

    /// <summary>Touched by a remapping rule or the assignment of voices.</summary>
    public bool isMapped;

    public bool isPlayerVoice;
    public bool isOpVoice;

    /// <summary>Seconds from its end until its singer goes on: where notes touch, one must give way to the next.</summary>
    public float rest = float.PositiveInfinity;

    public NoteMappingItem? mappingItem;
    public string? voiceDebugInfo;

    /// <summary>Raised where the next note of the lane overlaps this one.</summary>
    public int offsetSortingOrder;

    /// <summary>False for the others of a group that is hit together.</summary>
    public bool isMainNote = true;

    public bool isCombineNote;

    /// <summary>Number of the run of notes without a long pause, for each side.</summary>
    public int turnIndex;

    public bool isLastNoteOfTurn;

    public BoxBaseData()
    {
    }

    /// <summary>A fresh note for a play: what belongs to its group and turn is found anew.</summary>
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

    /// <summary>Gives the note to the side that plays it. Asking again changes nothing, so a song can be played twice.</summary>
    public void SwapSide(bool swapped)
    {
        mustHitSection ^= swapped != isSideSwapped;
        isSideSwapped = swapped;
    }
}
