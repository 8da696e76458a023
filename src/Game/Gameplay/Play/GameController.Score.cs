using Engine;
using LanternBeat.Menus;

namespace LanternBeat.Gameplay;

// Points, accuracy and the rating they make.
public partial class GameController
{
    public const int SCORE_TOUCHED_PERFECT = 3;
    public const int SCORE_TOUCHED_GOOD = 2;
    public const int SCORE_TOUCHED_COOL = 1;

    private const int FewMisses = 9;

    private bool isScoreInfoOld;

    public int score { get => resultRecord.Score; set => resultRecord.Score = value; }

    public float safePositionY { get; set; } = 1000;

    private static bool KeepsNoScore => !LevelController.ins.setup.KeepsScore;

    public virtual void updateScore(int newScore)
    {
        if (KeepsNoScore)
            return;
        score = newScore;
        isScoreInfoOld = true;
    }

    /// <summary>Lucky items multiply the points.</summary>
    public void AddScore(int points) => updateScore(score + (LuckyItemManager.ins is { } luck ? (int)(points * luck.GetScoreBoost()) : points));

    public int GetScoreTouchedBonus(TouchGrade grade) => grade switch
    {
        TouchGrade.PERFECT => combo + SCORE_TOUCHED_PERFECT - 1,
        TouchGrade.GOOD => SCORE_TOUCHED_GOOD,
        TouchGrade.COOL => SCORE_TOUCHED_COOL,
        _ => 0,
    };

    /// <summary>In percent, cut after two places.</summary>
    public float GetAccuracy()
    {
        int notes = perfectCount + goodCount + coolCount + badCount + missCount;
        float worth = perfectCount + goodCount * 0.75f + coolCount * 0.5f + badCount * 0.25f;
        return notes == 0 ? 100 : Percent(worth / notes);
    }

    /// <summary>Among how many percent of players this would be: 1 is the best, 99 the last.</summary>
    public int GetTopPercent()
    {
        float perfect = passedOwnNoteCount == 0 ? 0 : Percent((float)perfectCount / passedOwnNoteCount);
        return Math.Clamp((int)(200 - 2 * GetAccuracy() - perfect / 2), 1, 99);
    }

    /// <summary>The kind of full combo, or what takes its place after misses.</summary>
    public string GetRatingFC() => missCount switch
    {
        > FewMisses => "Clear",
        > 0 => "SDCB",
        _ when coolCount + badCount > 0 => "FC",
        _ when goodCount > 0 => "GFC",
        _ when perfectCount > 0 => "SFC",
        _ => "?",
    };

    /// <summary>Tells whatever on the stage reacts to the accuracy.</summary>
    public virtual void OnUpdateAccuracy() => isScoreInfoOld = true;

    private static float Percent(float share) => MathF.Floor(share * 10000) / 100;

    /// <summary>A hit changes much at once; it is shown once a frame.</summary>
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
