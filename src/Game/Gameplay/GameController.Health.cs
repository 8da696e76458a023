/*
 * Holds the figures by which health is lost and won, and the steps that end a play: game over,
 * revival, reward and the end of the song. LoadSongRoutine calls ApplyDifficulty when the chart is
 * loaded and resets the health bar after it. Modes change the course by overriding the virtual
 * members.
 */
using LanternBeat.Core;

namespace LanternBeat.Gameplay;

// Health, and how a play ends.
public partial class GameController
{

    public float playerDamageReceivedRatio { get; set; }
    public float minTimeBetweenTwoNote { get; set; }
    public float minTimeBetweenTwoSpecialNote { get; set; }
    public float maxHealth { get; set; }
    public float damageReceivedWhenMissNote { get; set; }
    public float damageReceivedWhenPressWrongNote { get; set; }
    /// <summary>
    /// Neutral at 1, as a ratio that multiplies changes nothing there.
    /// </summary>
    public float hpBonusByLongNoteRatio { get; set; } = 1;
    /// <summary>Long holds give health.</summary>
    public virtual bool HealsByHolds => true;

    public float undyingUntil { get; set; }

    /// <summary>
    /// Called with the mode chosen in LevelController, right before healthBar.Reset, so its
    /// settings are in place by then.
    /// </summary>
    public virtual void ApplyDifficulty(GameDifficultMode difficulty) { }

    public virtual bool IsUnDying() => default!;

    public virtual void PreGameOver() { }

    public virtual void ContinueGameOver() { }

    public virtual void ShowGameOver() { }

    public virtual void Revival(bool half) { }

    public virtual void ResumeGameAndGetReward() { }

    public virtual void gameOver() { }

    public virtual void AfterEndAnimations() { }

    public virtual void OnUpdateHealthBar() { }

    public void DecreaseHP(float amount, int floor) { }

    public void CheckAndShowRevivalPopup() { }

    public void ResumeAfterRevival() { }

    public void ResumeAfterReward() { }

    public void EndSong() { }

    public void AfterLoseAnimations() { }

    public void DebugGameOver() { }
}
