/*
 * Remembers the latest mistake of a play and, once the game is lost, replays it before handing
 * control on. Handlers added in OnStart store the note or lane together with the reason, and
 * PreGameOver uses that reason to choose a routine. Each routine starts slow motion, plays the
 * miss, then updates the health bar, ends slow motion and calls GoOn, which runs the callback.
 * Meanwhile OnUpdate counts real time and lets a press cut the routine short, so both ways out
 * must leave the same state behind.
 */
using System.Collections;
using Engine;
using LanternBeat.Core;

namespace LanternBeat.Gameplay;

/// <summary>Shows in slow motion which mistake cost the last health.</summary>
public class PreGameOverController : Component
{
    private const int AboveNotes = 100;
    private const float BelowLine = 1.5f;
    private const float LowestShare = 0.84f;   // lowest place of a note as a share of half the view, so that all of it is visible
    private const float SlideSeconds = 0.2f;
    private const float BeatSeconds = 0.15f;
    private const int Beats = 5;
    private const float BeatSize = 1.3f;
    private const float BurstSize = 3;
    private const float MinSeconds = 1.2f;   // real seconds in which presses are still meant for notes, and don't skip this

    private static PreGameOverController? current;

    private Action? onFinishPreGameOver;
    private Routine? showing;
    private SceneObject? copy;
    private float seen;   // real seconds since it started

    public static PreGameOverController? Instance => current.Alive();

    public GameOverReason gameOverReason { get; set; }
    /// <summary>
    /// Kept when a later mistake is of another kind, so only gameOverReason tells which of these
    /// targets counts.
    /// </summary>
    public BoxBase? missNoteTarget { get; private set; }
    public BoxBase? touchNoteTarget { get; private set; }
    public int wrongTouchedLane { get; private set; }

    private static GameController Play => GameStatic.ins!.gameController;

    /// <param name="then">Called when it is over or has been skipped.</param>
    public virtual void PreGameOver(Action then)
    {
        (onFinishPreGameOver, seen) = (then, 0);
        showing = StartRoutine(gameOverReason switch
        {
            GameOverReason.MISS_NOTE => PlayMissNoteRoutine(),
            GameOverReason.WRONG_NOTE => PlayWrongNoteRoutine(),
            GameOverReason.HURT_NOTE => PlayHurtNoteRoutine(),
            _ => PlayOtherReasonRoutine(),
        });
    }

    /// <summary>Shows the note that was missed.</summary>
    public virtual IEnumerator PlayMissNoteRoutine()
    {
        Play.StartSlowMotion();
        if (missNoteTarget.Alive() is { } note)
        {
            var shown = Copy(note);
            float line = note.side.LinePosition.Y;
            // With a half height of 5 this is -4.2. For a line at -3, the note would slide to
            // -4.5, so it stops at -4.2 instead. Rising notes stop on the line itself.
            float lowest = -LowestShare * Play.mainCamera.HalfHeight;
            shown.MoveInWorldTo(shown.Position with { Y = note.isNoteDownToUp ? line : Math.Max(lowest, line - BelowLine) }, SlideSeconds);
            yield return Wait.Seconds(SlideSeconds);
            yield return Burst(shown, note.lane);
        }

        // Reads the lane even if the note is no longer alive, so the miss is still played when
        // there was nothing to copy.
        yield return Finish(missNoteTarget?.lane);
    }

    /// <summary>Shows the drum that was tapped without a note.</summary>
    public virtual IEnumerator PlayWrongNoteRoutine()
    {
        Play.StartSlowMotion();
        // Cloned inactive and shown only after its BoxBase is removed, so that the copy is a mere
        // picture and not a note in play.
        var shown = copy = Play.boxSquareTemplate.Clone(Play.tTapArea.Parent, active: false);
        var look = shown.Need<BoxBase>();
        // A lane without a sprite of its own keeps the picture of the template.
        if (look.icon is { } head && wrongTouchedLane < look.iconSpriteList.Count)
            head.picture = look.iconSpriteList[wrongTouchedLane];
        shown.Remove(look);
        shown.LocalPosition = new(Play.side.lanes[wrongTouchedLane].LocalPosition.X, Play.side.line.LocalPosition.Y, 0);
        shown.Order += AboveNotes;
        shown.SetActive(true);
        yield return Burst(shown, wrongTouchedLane);
        yield return Finish(wrongTouchedLane);
    }

    /// <summary>Shows the note that should have been left alone.</summary>
    public virtual IEnumerator PlayHurtNoteRoutine()
    {
        Play.StartSlowMotion();
        if (touchNoteTarget.Alive() is { } note)
            yield return Burst(Copy(note), note.lane);
        yield return Finish(touchNoteTarget?.lane);
    }

    /// <summary>
    /// Has no note or lane to show, so the singer misses in a random one.
    /// </summary>
    public virtual IEnumerator PlayOtherReasonRoutine()
    {
        Play.StartSlowMotion();
        PlayMiss(Dice.Next(4));
        yield return Wait.Seconds(1);
        Play.FinishSlowMotion();
        Play.healthBar.UpdateBar(false);
        yield return Wait.Seconds(0.5f);
        GoOn();
    }

    protected override void OnCreate() => current = this;

    protected override void OnStart()
    {
        // Target and reason are set together, and the last mistake before the end wins.
        Play.onMissedBox += note => (missNoteTarget, gameOverReason) = (note, GameOverReason.MISS_NOTE);
        Play.onHurtBox += note => (touchNoteTarget, gameOverReason) = (note, GameOverReason.HURT_NOTE);
        Play.onWrongTap += lane => (wrongTouchedLane, gameOverReason) = (lane, GameOverReason.WRONG_NOTE);
    }

    /// <summary>Lets any key or touch skip the rest.</summary>
    protected override void OnUpdate()
    {
        // Time counts only while a routine is showing. A press before 1.2 seconds is dropped, not
        // remembered.
        if (showing is null || (seen += Time.Real) < MinSeconds || !IsPressed())
            return;
        // Stopped first, or the routine would go on to call GoOn a second time.
        showing.Stop();
        // Burst may have destroyed the copy already, and some reasons never make one.
        copy.Alive()?.Destroy();
        Play.healthBar.UpdateBar(false);
        Play.FinishSlowMotion();
        GoOn();
    }

    private static bool IsPressed()
    {
        // Only new touches count, so a finger still resting from play skips nothing.
        foreach (var touch in Input.Touches)
            if (touch.Phase == TouchPhase.Began)
                return true;
        return Input.WentDown(Key.Enter) || Input.WentDown(Key.Space) || Input.WentDown(Key.Escape) || LaneKeys.IsAnyStruck();
    }

    private SceneObject Copy(BoxBase note)
    {
        // Stored in the field so that a skip can remove it.
        copy = note.Object.Clone(note.Object.Parent, active: false);
        var look = copy.Need<BoxBase>();
        look.ApplyCustomColor(note.lane);   // undoes the darkening of missed notes
        look.icon?.visible = true;          // hidden by a touch
        copy.Remove(look);
        copy.Order += AboveNotes;
        copy.SetActive(true);
        return copy;
    }

    private static void PlayMiss(int lane)
    {
        GameController.PlayMistakeSound();
        Play.mapData?.myPlayer?.MissNote(lane);
    }

    /// <summary>Lets a note beat like a heart, softer each time, then burst.</summary>
    private static IEnumerator Burst(SceneObject note, int lane)
    {
        PlayMiss(lane);
        var size = note.LocalScale;
        // Five beats out and back are ten moves of 0.15 seconds, matching the 1.5 seconds that the
        // loop below waits.
        note.ScaleTo(size * BeatSize, BeatSeconds).Repeat(2 * Beats - 1, backAndForth: true);
        var sounds = AudioManager2.Instance;
        for (int beat = 0; beat < Beats; beat++)
        {
            // Volume falls from 5/5 to 1/5 of the effects volume.
            sounds.PlaySFX("heartbeat", volume: sounds.sfxVolume * (Beats - beat) / Beats);
            yield return Wait.Seconds(2 * BeatSeconds);
        }

        note.ScaleTo(size * BurstSize, SlideSeconds);
        note.FadeTo(0, SlideSeconds);
        yield return Wait.Seconds(SlideSeconds);
        note.Destroy();
    }

    private IEnumerator Finish(int? lane)
    {
        if (lane is { } missed)
            PlayMiss(missed);
        Play.healthBar.UpdateBar(false);
        Play.FinishSlowMotion();
        yield return Wait.Seconds(1);
        GoOn();
    }

    private void GoOn()
    {
        // Cleared before the callback, so that OnUpdate can't skip a finished showing and call it
        // again.
        showing = null;
        onFinishPreGameOver?.Invoke();
    }
}
