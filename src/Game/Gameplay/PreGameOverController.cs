/*
 * Remembers the note or lane that last hurt the player, so that a subclass can show it before the
 * game over; PreGameOver itself shows nothing and calls back at once.
 */
using Engine;

namespace LanternBeat.Gameplay;

/// <summary>Shows once more, slowly, why the health ran out.</summary>
public class PreGameOverController : Component
{
    public static PreGameOverController? Instance { get; private set; }

    public GameOverReason gameOverReason { get; set; }
    public BoxBase? missNoteTarget { get; private set; }
    public BoxBase? touchNoteTarget { get; private set; }
    public int wrongTouchedLane { get; private set; }

    /// <summary>
    /// Leaves gameOverReason as it is, so a reason set by an earlier hurt note or wrong tap stays
    /// until another is assigned.
    /// </summary>
    public void OnMissed(BoxBase note) => missNoteTarget = note;

    public void OnHurt(BoxBase note) => (touchNoteTarget, gameOverReason) = (note, GameOverReason.HURT_NOTE);

    public void OnWrongTap(int lane) => (wrongTouchedLane, gameOverReason) = (lane, GameOverReason.WRONG_NOTE);

    /// <param name="then">Called when all has been seen.</param>
    public virtual void PreGameOver(Action then) => then();

    protected override void OnCreate() => Instance = this;
}
