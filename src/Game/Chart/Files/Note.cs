namespace LanternBeat.Chart;

/// <summary>One section of a chart: a few beats of one side.</summary>
public sealed class Note
{
    /// <summary>0 means 4.</summary>
    public int sectionBeats;

    public int typeOfSection;

    /// <summary>Notes of the first lane set belong to the companion.</summary>
    public bool gfSection;

    public bool altAnim;

    /// <summary>The player's side rather than the opponent's.</summary>
    public bool mustHitSection;

    /// <summary>The section begins a new tempo, given in <see cref="bpm"/>.</summary>
    public bool changeBPM;

    public int bpm;

    /// <summary>Steps are quarters of a beat.</summary>
    public decimal lengthInSteps { get; set; }

    public SectionNoteList? sectionNotes { get; set; }
}
