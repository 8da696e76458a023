namespace LanternBeat.Chart;

/// <summary>Section of a chart: a few beats that belong to one side.</summary>
public sealed class Note
{
    /// <summary>Length in beats; 0 means 4.</summary>
    public int sectionBeats;

    public int typeOfSection;

    /// <summary>Whether the notes of the first set of lanes belong to the companion.</summary>
    public bool gfSection;

    public bool altAnim;

    /// <summary>Whether the section belongs to the player's side rather than the opponent's.</summary>
    public bool mustHitSection;

    /// <summary>Whether the tempo changes to <see cref="bpm"/> at the start of the section.</summary>
    public bool changeBPM;

    public int bpm;

    /// <summary>Length in steps, which are quarters of a beat.</summary>
    public decimal lengthInSteps { get; set; }

    public SectionNoteList? sectionNotes { get; set; }
}
