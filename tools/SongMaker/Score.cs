namespace SongMaker;

/// <summary>A song as notes with their times.</summary>
internal sealed class Score
{
    public string Title { get; set; } = "";

    public string Id { get; set; } = "";

    public string MelodyBy { get; set; } = "";

    /// <summary>Name of the singer who sings against the player.</summary>
    public string Opponent { get; set; } = "lion";

    /// <summary>Percent by which the band is ducked in the frequency range of voices while somebody sings.</summary>
    public int VoiceDucking { get; set; } = 30;

    /// <summary>Percent by which the opponent is ducked while both sing.</summary>
    public int OpponentDucking { get; set; }

    public List<Part> Parts { get; } = [];

    /// <summary>Notes of each part, by its name.</summary>
    public Dictionary<string, List<Note>> Notes { get; } = [];

    public List<SungNote> Sung { get; } = [];

    public List<TempoMark> Tempos { get; } = [];

    public List<Passage> Passages { get; } = [];

    /// <summary>In seconds.</summary>
    public double Length { get; set; }
}
