namespace LanternBeat.Content;

/// <summary>Whether a song can be played or is only advertised.</summary>
public enum SongType
{
    NORMAL = 0,
    ADS = 1,
}
