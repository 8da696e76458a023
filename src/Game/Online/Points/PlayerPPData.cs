using LanternBeat.Core;

namespace LanternBeat.Online;

/// <summary>The performance points of one song, and the play that has earned them.</summary>
public sealed class PlayerPPData
{
    public string songId { get; set; } = "";
    public int pp { get; set; }

    /// <summary>Most points that the play could have earned.</summary>
    public int mostPP { get; set; }
    public GameDifficultMode difficulty { get; set; }

    /// <summary>Relative to the base speed of notes.</summary>
    public float speed { get; set; } = 1;

    /// <summary>Whether the server has these points.</summary>
    public bool isPosted { get; set; }
}
