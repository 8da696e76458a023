namespace LanternBeat.Content;

/// <summary>Where a song of the catalogue comes from.</summary>
public enum SongType
{
    NORMAL = 0,
    ADS = 1,
}
