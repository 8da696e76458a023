using LanternBeat.Core;
using LanternBeat.Gameplay;

namespace Plinkrow;

// Stars for landing on most of the song's rafts.
public partial class PlinkrowGameController
{
    /// <summary>Share of the song's rafts that the ball has landed on, from 0 to 1.</summary>
    public float LandedShare => (float)(perfectCount + goodCount + coolCount + badCount) / Math.Max(1, gameManager.levelGenerator.RaftCount);

    public override void FillDataTransaction(PlayOutcome outcome)
    {
        base.FillDataTransaction(outcome);
        if (PlaySetup.Current.IsInEarnest && !isCustomSong)
            PlayerProgressStore.TrySetStars(songID, resultRecord.Stars);
    }

    private void WinStars()
    {
        if (PlaySetup.Current is { Rules.HasStars: true, KeepsScore: true })
            resultRecord.Stars = LandedShare switch { >= 1 => 3, >= 0.85f => 2, >= 0.6f => 1, _ => 0 };
    }
}
