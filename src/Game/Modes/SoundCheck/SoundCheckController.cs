using Engine;
using LanternBeat.Core;
using LanternBeat.Gameplay;
using LanternBeat.Menus;
using LanternBeat.Progression;

namespace LanternBeat.Modes;

/// <summary>
/// A play for trying out a singer. Every touch plays the next note, wherever it lands: the song waits for late touches and jumps ahead
/// for early ones. The player can't lose.
/// </summary>
public abstract class SoundCheckController : GameController
{
    private const float Breath = 1;   // seconds of silence that aren't skipped
    private const float Hair = 0.01f;   // seconds; a jump to the very moment at which a note appears could end just before it
    private const float BesideSinger = 2.1f;   // units from the singer in the middle to the combo text

    /// <summary>Seconds since the player's last note ended, or 0 while there is one on the field.</summary>
    private float silence;

    /// <summary>How far behind the line a note may be before the song waits for it, in units.</summary>
    protected abstract float WaitMargin { get; }

    /// <summary>How early a touch may be, in seconds. If it is earlier, the song jumps ahead to the note.</summary>
    protected abstract float Patience { get; }

    public override bool HealsByHolds => false;

    public override bool IsUnDying() => true;

    public override void HandleTouch()
    {
        var touches = Input.Touches;
        for (int i = 0; i < touches.Count; i++)
        {
            var touch = touches[i];
            if (touch.Phase == TouchPhase.Began)
                PutDown(touch);
            else
                Keep(touch);
        }

        if (!isPlaying())
            return;
        silence = HasOwnNote() ? 0 : silence + Time.Delta;
        if (IsAnyoneWaiting())
            PauseTutorial();
        else if (silence > Breath && !LeaveOutOthers(Breath))
            EndSong();
    }

    /// <summary>Switches off all that follows the song on a stage, because the song jumps here and isn't heard.</summary>
    public override void OnMapLoaded(MapData stage)
    {
        stage.isShowOpNote = false;
        stage.Object.Find<DataEventHandler>()?.Object.DestroyNow();
    }

    public override void PrepareStartAnimations() => ClearStageAnimations();

    public override void MissNote(int lane, int damage, string tag)
    {
        combo = 0;
        PauseTutorial();
    }

    public override void MissPressButton(int lane, FieldSide on) => on.PlayTouchAnim(lane);

    public override void FocusCharacter(Characters.Character? character) { }

    public override void CreateComboTextEffect()
    {
        base.CreateComboTextEffect();
        comboTextEffectEachTurn?.Object.LocalPosition.X -= BesideSinger;
    }

    /// <summary>Returns the coins for a win. A singer's skills don't multiply them here.</summary>
    public override int GetCoinBonus(PlayOutcome outcome)
    {
        DataTransaction.Instance.xCoinTimes = 1;
        int bonus = outcome == PlayOutcome.WIN ? LevelController.ins.GetCurrentSong().GetCoinBonus(PlaySetup.Current.Difficulty) : 0;
        return bonus == -1 ? GameConfig.NUM_COIN_BONUS_EACH_SONG_CHARACTER_TEST : bonus;
    }

    /// <summary>Called just before a note is sung. Overrides can change how it sounds.</summary>
    /// <param name="lane">The lane that was touched.</param>
    protected virtual void Prepare(BoxBase note, int lane) { }

    private static bool IsPending(BoxBase note) => note is { IsPlayed: true, isTouched: false, isMustTouch: true };

    private void PutDown(in Touch touch)
    {
        int lane = GetLanePress(mainCamera.ToWorld(touch.Position).X, side);
        if (!HasOwnNote())
        {
            LeaveOutOthers(0);
            noteMaker.GenerateNotes();
        }

        if (FindNext() is not { } note)
        {
            MissPressButton(lane, side);
            return;
        }

        Prepare(note, lane);
        note.touchIndex = touch.Finger;
        var music = musicController;
        float due = note.noteStartTime + NoteDelay, now = music.GetCurrentTimePlay();
        float lag = music.musicPlayer.IsAudioReady ? now - music.musicPlayer.GetTimeAt(touch.Time) : 0;
        if (now < due - Patience)
        {
            music.SetTimePlayMusic(due);
            music.RestartBeats();
            ResetBoxPositions();
            lag = 0;
        }

        Hit(note, lag);
        ResumeTutorial();
    }

    /// <summary>Continues the holds of a finger, or ends them when it is lifted.</summary>
    private void Keep(in Touch touch)
    {
        bool isDown = touch.Phase is TouchPhase.Moved or TouchPhase.Held;
        foreach (var note in fieldNotes)
        {
            if (note.touchIndex != touch.Finger || !note.canTouchLong || note.isTouchEnded)
                continue;
            if (isDown)
                HoldNote(note);
            else
                ReleaseNote(note);
        }
    }

    /// <summary>
    /// Skips a part in which only others would sing, since it would be silent. The song goes on where the player's next note appears.
    /// </summary>
    /// <param name="least">Shorter parts aren't skipped, in seconds.</param>
    /// <returns>False if the player has no more notes.</returns>
    private bool LeaveOutOthers(float least)
    {
        var notes = musicController.levelData.boxes;
        for (int i = musicController.currentNoteIndex; i < notes.Count; i++)
        {
            notes[i].SwapSide(AreSidesSwapped);
            if (!notes[i].mustHitSection)
                continue;
            float wait = notes[i].start_time + NoteDelay - lookAheadTime;
            if (wait > least)
                SkipTime(wait + Hair);
            return true;
        }

        return false;
    }

    /// <summary>Whether a note of the player is still to be sung, or is being held. The beginning of a long one may be out of sight.</summary>
    private bool HasOwnNote()
    {
        foreach (var note in fieldNotes)
            if (note is { IsPlayed: true, isTouchEnded: false })
                return true;
        return false;
    }

    private BoxBase? FindNext()
    {
        BoxBase? next = null;
        foreach (var note in fieldNotes)
            if (IsPending(note) && (next is null || note.noteStartTime < next.noteStartTime))
                next = note;
        return next;
    }

    private bool IsAnyoneWaiting() => FindNext() is { } next && !PlaysItself(next) && IsBoxOverLine(next, WaitMargin);
}
