namespace LanternBeat.Online;

/// <summary>Points for how well a song was played, and the best of them.</summary>
public sealed class PPRankingService
{
    /// <summary>Own notes of the running play.</summary>
    public int noteCount { get; set; }

    public int maxCombo { get; set; }
}
