using LanternBeat.Core;
using LanternBeat.Gameplay;

namespace LanternBeat.Modes;

/// <summary>
/// Calculates a score factor for each part of a chart. With it, two players who hit
/// everything perfectly get the same score, however many notes each of them has.
/// </summary>
public sealed class DuelScoreCounter
{
    public DuelScoreCounter(LevelData levelData)
    {
        float speed = GameController.THIS is { boxSpeed: > 0 } play ? play.boxSpeed : GameConfig.DEFAULT_BOX_SPEED;
        foreach (var note in levelData.boxes)
        {
            if (note.isSkip)
                continue;
            int units = note.IsLongNote ? (int)MathF.Ceiling(Math.Max(1, note.length * speed / GameConfig.DEFAULT_BOX_SIZE)) : 1;
            if (note.mustHitSection)
                (firstUnits, firstNotes) = (firstUnits + units, firstNotes + 1);
            else
                (secondUnits, secondNotes) = (secondUnits + units, secondNotes + 1);
        }

        int first = DuelPlayerStats.MaxPoints(firstNotes), second = DuelPlayerStats.MaxPoints(secondNotes);
        firstScoreRate = RateOf(first, second);
        secondScoreRate = RateOf(second, first);
    }

    public int firstUnits { get; }
    public int firstNotes { get; }
    public int secondUnits { get; }
    public int secondNotes { get; }
    public double firstScoreRate { get; }
    public double secondScoreRate { get; }

    /// <summary>Returns the factor that brings the best possible score of a part to the average of both parts.</summary>
    private static double RateOf(int own, int other) => own == 0 ? 1 : (own + other) / 2.0 / own;
}
