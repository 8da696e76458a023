namespace LanternBeat.Online;

/// <summary>The performance points of one song.</summary>
public sealed class PlayerPPData
{
    public string songId { get; set; } = "";
    public int pp { get; set; }
}
