using System.Globalization;
using Engine;
using LanternBeat.Core;

namespace LanternBeat.Gameplay;

/// <summary>Statistics of one player of a duel, for the screens that show them.</summary>
public interface IDuelPlayerStats
{
    /// <summary>P1 or P2.</summary>
    string Tag { get; }

    /// <summary>Icon of the singer.</summary>
    Picture? Icon { get; }

    int NoteCount { get; }
    int Score { get; }

    /// <summary>Hits since the last miss.</summary>
    int Combo { get; }

    int Perfect { get; }
    int Good { get; }
    int Cool { get; }
    int Bad { get; }
    int Miss { get; }
}

/// <summary>Counts the hits, misses and points of one player of a duel.</summary>
/// <param name="tag">P1 or P2.</param>
/// <param name="noteUnits">Size of the whole part. A tap counts as one, a hold by its length.</param>
/// <param name="icon">Icon of the singer.</param>
/// <param name="scoreRate">Factor for the score, which makes up for a part with fewer or more notes.</param>
public sealed class DuelPlayerStats(string tag, int noteUnits, int noteCount, Picture? icon, double scoreRate) : IDuelPlayerStats
{
    private const int Places = 6;   // decimals; further ones are only rounding errors

    private int points;

    public string Tag => tag;
    public Picture? Icon => icon;
    public int NoteCount => noteCount;

    public int Perfect { get; private set; }
    public int Good { get; private set; }
    public int Cool { get; private set; }
    public int Bad { get; private set; }
    public int Miss { get; private set; }

    /// <summary>Size of all notes that were hit, minus one for each miss. A tap counts as one, a hold by its length.</summary>
    public int Hit { get; private set; }

    public int Combo { get; private set; }

    /// <summary>Only the sum is rounded. Rounding each hit would add up to an advantage or a loss for players with many small ones.</summary>
    public int Score => (int)Math.Round(Math.Round(scoreRate * points, Places));

    /// <summary>Returns the points of a player who hits this many notes perfectly and in a row.</summary>
    public static int MaxPoints(int notes)
    {
        int most = 0;
        for (int combo = 1; combo <= notes; combo++)
            most += PointsOf(TouchGrade.PERFECT, combo);
        return most;
    }

    public void AddJudgement(int units, TouchGrade grade)
    {
        Hit += units;
        Combo++;
        points += PointsOf(grade, Combo);
        switch (grade)
        {
            case TouchGrade.PERFECT: Perfect++; break;
            case TouchGrade.GOOD: Good++; break;
            case TouchGrade.COOL: Cool++; break;
            default: Bad++; break;
        }
    }

    /// <summary>Counts a note that was missed, or a tap that hit nothing.</summary>
    public void AddMiss()
    {
        Miss++;
        Hit--;
        Combo = 0;
    }

    public override string ToString() => string.Create(CultureInfo.InvariantCulture,
        $"miss: {Miss}, hit: {Hit}, perfect: {Perfect}, total notes: {noteUnits}, note score: {(noteUnits > 0 ? (float)GameConfig.TWO_DORNEL_MAX_HEALTH / noteUnits : 0)}");

    private static int PointsOf(TouchGrade grade, int combo) => grade switch
    {
        TouchGrade.PERFECT => GameController.SCORE_TOUCHED_PERFECT + Math.Min(combo, GameConfig.MAX_COMBO_SCORE_BONUS),
        TouchGrade.GOOD => GameController.SCORE_TOUCHED_GOOD,
        _ => GameController.SCORE_TOUCHED_COOL,
    };
}
