namespace SongMaker;

/// <summary>A song as notes with their times.</summary>
internal sealed class Score
{
    public string Title { get; set; } = "";

    public string Id { get; set; } = "";

    public string MelodyBy { get; set; } = "";

    /// <summary>Name of the singer who sings against the player.</summary>
    public string Opponent { get; set; } = "lion";

    /// <summary>How far the band steps back in the range of voices while somebody sings, in percent.</summary>
    public int Room { get; set; } = 30;

    /// <summary>How far the opponent steps back while both sing, in percent.</summary>
    public int Second { get; set; }

    public List<Part> Parts { get; } = [];

    /// <summary>Notes of each part, by its name.</summary>
    public Dictionary<string, List<Note>> Notes { get; } = [];

    public List<SungNote> Sung { get; } = [];

    public List<TempoMark> Tempos { get; } = [];

    public List<Passage> Passages { get; } = [];

    /// <summary>In seconds.</summary>
    public double Length { get; set; }
}
