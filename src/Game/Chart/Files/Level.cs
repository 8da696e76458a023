namespace LanternBeat.Chart;

/// <summary>Root of a chart in sections.</summary>
public sealed class LevelSong
{
    public Level song;
}

/// <summary>Song of a chart in sections. The members are named as in the file.</summary>
public sealed class Level
{
    public string? player1;
    public string? gfVersion;
    public string? gf;
    public List<Note> notes = [];
    public string? player2;
    public string? player3;
    public string? player4;
    public string? splashSkin;
    public string? arrowSkin;
    public string song = "";
    public string? needsVoices;
    public string? stage;
    public string? validScore;
    public float bpm;

    /// <summary>Factor on the scroll speed.</summary>
    public float speed;

    /// <summary>Seconds at which the first section begins. Before 0 if the music begins within a beat.</summary>
    public float start;
}
