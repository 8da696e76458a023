namespace LanternBeat.Chart;

/// <summary>A chart to be written.</summary>
public sealed class SectionChart
{
    public string song { get; set; } = "";

    /// <summary>Factor on the scroll speed.</summary>
    public float speed { get; set; }

    public bool needsVoices { get; set; }

    /// <summary>The opponent.</summary>
    public string player2 { get; set; } = "";

    public string player1 { get; set; } = "";

    public List<Note> sections { get; set; } = [];
}
