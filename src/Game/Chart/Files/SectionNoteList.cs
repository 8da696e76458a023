namespace LanternBeat.Chart;

/// <summary>Notes of a section that is written to a file.</summary>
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

/// <summary>Note as chart files store it, with its times in milliseconds.</summary>
public sealed class SectionNote
{
    public decimal time { get; set; }

    public int lane { get; set; }

    /// <summary>How long the note is held; 0 for a tap.</summary>
    public decimal sustainLength { get; set; }
}
