using Engine;

namespace LanternBeat.Gameplay;

// Points, counts of hits and misses, accuracy and rating.
public partial class GameController
{
    public const int SCORE_TOUCHED_PERFECT = 3;
    public const int SCORE_TOUCHED_GOOD = 2;
    public const int SCORE_TOUCHED_COOL = 1;

    private const int FewMisses = 9;

    private bool isScoreInfoOld;

    public int score { get => resultRecord.Score; set => resultRecord.Score = value; }
    public int combo { get; set; }
    public int perfectCount { get => resultRecord.PerfectCount; set => resultRecord.PerfectCount = value; }
    public int goodCount { get => resultRecord.GoodCount; set => resultRecord.GoodCount = value; }
    public int coolCount { get => resultRecord.CoolCount; set => resultRecord.CoolCount = value; }
    public int badCount { get => resultRecord.BadCount; set => resultRecord.BadCount = value; }
    public int missCount { get => resultRecord.MissCount; set => resultRecord.MissCount = value; }

    private static bool KeepsNoScore => !PlaySetup.Current.KeepsScore;

    public virtual void updateScore(int newScore)
    {
        if (KeepsNoScore)
            return;
        score = newScore;
        isScoreInfoOld = true;
    }

    /// <summary>Adds points, multiplied by the boost of lucky items.</summary>
    public void AddScore(int points) => updateScore(score + (LuckyItemManager.ins is { } luck ? (int)(points * luck.GetScoreBoost()) : points));

    /// <summary>Returns the points of a note whose touch ends.</summary>
    public int calculateScore(BoxBase note)
    {
        int bonus = GetScoreTouchedBonus(note.grade) + (int)PlaySetup.Current.Difficulty;
        return note.IsLongNote ? note.TotalTouchedNotes() + bonus : (int)(GameSessionFlags.GetSpeedRate() * (bonus + 1));
    }

    public int GetScoreTouchedBonus(TouchGrade grade) => grade switch
    {
        TouchGrade.PERFECT => combo + SCORE_TOUCHED_PERFECT - 1,
        TouchGrade.GOOD => SCORE_TOUCHED_GOOD,
        TouchGrade.COOL => SCORE_TOUCHED_COOL,
        _ => 0,
    };

    /// <summary>Counts a hit.</summary>
    protected void Count(TouchGrade grade)
    {
        switch (grade)
        {
            case TouchGrade.PERFECT: perfectCount++; break;
            case TouchGrade.GOOD: goodCount++; break;
            case TouchGrade.COOL: coolCount++; break;
            default: badCount++; break;
        }

        combo++;
        playerPPSystem.maxCombo = Math.Max(playerPPSystem.maxCombo, combo);
    }

    /// <summary>Returns the accuracy in percent, truncated to two decimals; 100 before the first note.</summary>
    public float GetAccuracy()
    {
        int notes = perfectCount + goodCount + coolCount + badCount + missCount;
        float worth = perfectCount + goodCount * 0.75f + coolCount * 0.5f + badCount * 0.25f;
        return notes == 0 ? 100 : Percent(worth / notes);
    }

    /// <summary>Estimates among how many percent of all players this result is: 1 is the best, 99 the worst.</summary>
    public int GetTopPercent()
    {
        float perfect = passedOwnNoteCount == 0 ? 0 : Percent((float)perfectCount / passedOwnNoteCount);
        return Math.Clamp((int)(200 - 2 * GetAccuracy() - perfect / 2), 1, 99);
    }

    /// <summary>Returns the short name of the rating: the kind of full combo or, after misses, "SDCB" or "Clear".</summary>
    public string GetRatingFC() => missCount switch
    {
        > FewMisses => "Clear",
        > 0 => "SDCB",
        _ when coolCount + badCount > 0 => "FC",
        _ when goodCount > 0 => "GFC",
        _ when perfectCount > 0 => "SFC",
        _ => "?",
    };

    /// <summary>Called when the accuracy has changed. Numbers and stage follow at the end of the frame.</summary>
    public virtual void OnUpdateAccuracy() => isScoreInfoOld = true;

    private static float Percent(float share) => MathF.Floor(share * 10000) / 100;

    /// <summary>Shows changes of the score once a frame, since one hit changes several values.</summary>
    private void RefreshScoreInfo()
    {
        if (!isScoreInfoOld)
            return;
        isScoreInfoOld = false;
        gameUI.UpdateScoreInfo();
        challenge?.Publish();
        if (mapData is not { listGameAccuracyChangeHandlers: { Count: > 0 } handlers })
            return;
        float accuracy = GetAccuracy();
        for (int i = 0; i < handlers.Count; i++)
            if (handlers[i].Alive() is { Object.ActiveInScene: true } handler)
                handler.OnGameValueChange(accuracy);
    }
}
