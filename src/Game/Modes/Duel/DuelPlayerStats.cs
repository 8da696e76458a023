using System.Globalization;
using Engine;
using LanternBeat.Core;
using LanternBeat.Gameplay;

namespace LanternBeat.Modes;

/// <summary>What is shown of one player of a duel.</summary>
public interface IDuelPlayerStats
{
    /// <summary>P1 or P2.</summary>
    string Tag { get; }

    /// <summary>Of the singer.</summary>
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

/// <summary>How one player of a duel has played so far.</summary>
/// <param name="tag">P1 or P2.</param>
/// <param name="noteUnits">All that there is to hit, long notes by their length.</param>
/// <param name="noteCount">The same in notes.</param>
/// <param name="icon">Of the singer.</param>
/// <param name="scoreRate">Makes up for a part with fewer or more notes.</param>
public sealed class DuelPlayerStats(string tag, int noteUnits, int noteCount, Picture? icon, double scoreRate) : IDuelPlayerStats
{
    private const int Places = 6;   // beyond them lies only what divisions leave behind

    private int points;

    public string Tag => tag;
    public Picture? Icon => icon;
    public int NoteCount => noteCount;

    public int Perfect { get; private set; }
    public int Good { get; private set; }
    public int Cool { get; private set; }
    public int Bad { get; private set; }
    public int Miss { get; private set; }

    /// <summary>Units hit, less one for each miss.</summary>
    public int Hit { get; private set; }

    public int Combo { get; private set; }

    /// <summary>Only the sum is rounded: whoever has many small hits would lose or win by that.</summary>
    public int Score => (int)Math.Round(Math.Round(scoreRate * points, Places));

    /// <summary>The points of somebody who hits so many notes perfectly.</summary>
    public static int MostPoints(int notes)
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

    /// <summary>A note has passed, or there was none to hit.</summary>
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
