namespace LanternBeat.Chart;

/// <summary>Chart that is written by <see cref="SectionChartWriter"/>.</summary>
public sealed class SectionChart
{
    public string song { get; set; } = "";

    /// <summary>Factor on the scroll speed.</summary>
    public float speed { get; set; }

    public bool needsVoices { get; set; }

    /// <summary>Name of the opponent.</summary>
    public string player2 { get; set; } = "";

    public string player1 { get; set; } = "";

    public List<Note> sections { get; set; } = [];
}
