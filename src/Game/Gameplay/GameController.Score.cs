/*
 * Keeps the points, the count of each grade, the combo and the hits of the current turn, and turns
 * them into accuracy, rating, coins and the record of the play. GameUI polls score, missCount,
 * GetAccuracy and GetRatingFC whenever it refreshes. The two events declared here are raised by
 * OnTouchedBox and ApplyMiss.
 */
using LanternBeat.Core;

namespace LanternBeat.Gameplay;

// Points, accuracy and the record of a play.
public partial class GameController
{
    /// <summary>
    /// Handlers of onTouchBox get the note, those of onMissOrWrongTapBox get null from ApplyMiss
    /// and must cope with it.
    /// </summary>
    public event NoteEvent? onTouchBox, onMissOrWrongTapBox;

    /// <summary>
    /// Points of this song alone. GameUI adds LevelController's currentScore for display: 1200
    /// there and 350 here are shown as 1,550 where a comma groups digits.
    /// </summary>
    public int score { get; set; }
    public int combo { get; set; }
    public int perfectCount { get; set; }
    public int goodCount { get; set; }
    public int coolCount { get; set; }
    public int badCount { get; set; }
    public int missCount { get; set; }
    public float safePositionY { get; set; }
    public BoxBase? lastHitNote { get; set; }
    public int gradeEffectSerial { get; set; }
    public int currentTurnIndex { get; set; }
    public int turnHitCount { get; set; }
    public bool turnComboValid { get; set; }
    public float timeSinceLastHit { get; set; }
    public ComboTextEffect? comboTextEffectEachTurn { get; set; }

    public virtual void updateScore(int newScore) { }

    public virtual PlayResultRecord CreateResultRecord(string songId, int week, string weekId, GameDifficultMode difficulty) => default!;

    public virtual void FillDataTransaction(PlayOutcome outcome) { }

    public virtual void GrantCoins(PlayOutcome outcome) { }

    public virtual int GetCoinBonus(PlayOutcome outcome) => default!;

    public virtual int GetDefaultCoinBonus(GameDifficultMode difficulty) => default!;

    public virtual void PushFinishedSongActivity() { }

    public virtual void PushResultActivity() { }

    public virtual void OnUpdateAccuracy() { }

    public void AddScore(int points) { }

    public int GetScoreTouchedBonus(TouchGrade grade) => default!;

    public int GetScoreBonusBySpeed() => default!;

    public int GetScoreBonusByGameSpeed() => default!;

    /// <summary>
    /// In percent, not as a fraction: GameUI puts a percent sign behind it without multiplying, so
    /// 97.5 is shown as 97.5%.
    /// </summary>
    public float GetAccuracy() => default!;

    public int GetTopPercent() => default!;

    /// <summary>
    /// GameUI leaves it out in bot play and practice mode, and compares it with the last text to
    /// see whether its words must change.
    /// </summary>
    public string GetRatingFC() => default!;

    public void SetResultRecord(PlayResultRecord record) { }

    public PlayResultRecord GetResultRecord() => default!;

    public void FillResultRecord() { }

    public void FinishResult() { }

    public void GrantGachaItems(PlayOutcome outcome) { }

    public void SubmitPerformancePoints(PlayOutcome outcome) { }

    public void ResetPlayState() { }

    public void replay() { }

    public void ReportSongStart() { }

    public void ReportSongComplete() { }

    public void ReportSongFail() { }
}
