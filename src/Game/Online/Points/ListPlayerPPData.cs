namespace LanternBeat.Online;

/// <summary>The player's best songs, as they are stored.</summary>
public sealed class ListPlayerPPData
{
    public List<PlayerPPData> listPlayerPP { get; set; } = [];

    /// <summary>The total of points that the server has.</summary>
    public int postedTotal { get; set; }
}
