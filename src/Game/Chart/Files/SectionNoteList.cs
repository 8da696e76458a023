namespace LanternBeat.Chart;

/// <summary>The notes of a section that is to be written.</summary>
public sealed class SectionNoteList
{
    public List<SectionNote> notes { get; } = [];

    public SectionNoteKind kind { get; set; }

    public void Add(SectionNote note) => notes.Add(note);
}

public enum SectionNoteKind
{
    Normal,
    Long,
}

/// <summary>A note in milliseconds, as chart files hold it.</summary>
public sealed class SectionNote
{
    public decimal time { get; set; }

    public int lane { get; set; }

    /// <summary>0 for a tap.</summary>
    public decimal sustainLength { get; set; }
}
