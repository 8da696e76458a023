using Engine;
using LanternBeat.Gameplay;
using LanternBeat.Progression;

namespace LanternBeat;

/// <summary>Reports how the last play went, and how exactly its notes followed the music.</summary>
public sealed class PlayReport
{
    private const float LeadIn = 2;   // seconds of the song in which some notes still come from before its beginning, where they had nothing to follow

    private GameController? play;
    private string difficulty = "";
    private float worstDrift;

    /// <summary>Null if nothing was played.</summary>
    public object? Result => play is null ? null : new
    {
        song = play.songID,
        difficulty,
        outcome = Outcome(play),
        play.score,
        perfect = play.perfectCount,
        good = play.goodCount,
        cool = play.coolCount,
        bad = play.badCount,
        miss = play.missCount,
        accuracy = Math.Round(play.GetAccuracy(), 2),
        worstDriftMs = Math.Round(worstDrift * 1000, 3),
    };

    /// <summary>Must be called after every frame.</summary>
    public void Watch()
    {
        if (GameController.THIS is not { } running)
            return;
        if (running != play)
            (play, difficulty, worstDrift) = (running, running.resultRecord.Difficulty.ToString(), 0);
        if (running.isPlaying() && running.musicController.currentTime > LeadIn)
            MeasureDrift(running);
    }

    private static string Outcome(GameController play) =>
        DataTransaction.Instance.matchRecorder == play.resultRecord ? DataTransaction.Instance.gameResult.ToString().ToLowerInvariant()
        : play.gameState == GameState.GAME_OVER ? "lose" : "unfinished";

    /// <summary>Measures how far notes are from where the music wants them, in seconds.</summary>
    private void MeasureDrift(GameController running)
    {
        float delay = Gameplay.MusicPlayer.Lead + (running.noteDelayMs + (running.mapData?.DataOffsetTime ?? 0)) / 1000;
        foreach (var o in running.boxsContainer.Children)
        {
            if (!o.IsActive || o.Get<BoxBase>() is not { isTouched: false } note)
                continue;
            float left = -running.GetDistancePastLine(note) / running.boxSpeed;
            float due = note.noteStartTime + delay - running.musicController.currentTime;
            worstDrift = Math.Max(worstDrift, Math.Abs(left - due));
        }
    }
}
