using LanternBeat.Core;

namespace LanternBeat.Online;

/// <summary>The performance points of one song, and the play that brought them.</summary>
public sealed class PlayerPPData
{
    public string songId { get; set; } = "";
    public int pp { get; set; }

    /// <summary>What the play could have brought.</summary>
    public int mostPP { get; set; }
    public GameDifficultMode difficulty { get; set; }

    /// <summary>In base speeds.</summary>
    public float speed { get; set; } = 1;

    /// <summary>The server has them.</summary>
    public bool isPosted { get; set; }
}
