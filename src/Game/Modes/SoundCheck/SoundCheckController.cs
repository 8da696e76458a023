using Engine;
using LanternBeat.Chart;
using LanternBeat.Core;
using LanternBeat.Gameplay;
using LanternBeat.Menus;
using LanternBeat.Progression;

namespace LanternBeat.Modes;

/// <summary>
/// A singer is tried out. Every touch, wherever it lands, is the next note; the song waits for who is late and jumps ahead for who is early.
/// Nobody can lose.
/// </summary>
public abstract class SoundCheckController : GameController
{
    private const float Breath = 1;   // seconds
    private const float BesideSinger = 2.1f;   // who stands in the middle, in units

    /// <summary>Units behind the line at which the song waits for a note.</summary>
    protected abstract float WaitMargin { get; }

    /// <summary>Seconds before its time from which on a touch takes the song along.</summary>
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
        if (IsAnyoneWaiting())
            PauseTutorial();
        else if (timeSinceLastHit > Breath && !HasOwnNoteOnScreen(side))
            LeaveOutOthers();
    }

    /// <summary>Nothing on the stage goes by a song that nobody hears, and that jumps.</summary>
    public override void OnMapLoaded(MapData stage)
    {
        (stage.listStartAnimation, stage.listEndAnimation, stage.listLoseAnimation) = ([], [], []);
        stage.isShowOpNote = false;
        stage.Object.Find<DataEventHandler>()?.Object.DestroyNow();
    }

    public override void MissNote(int lane, int damage, string tag)
    {
        combo = 0;
        PauseTutorial();
    }

    public override void MissPressButton(int lane, bool secondArea) => PlayTouchAnim(lane, secondArea);

    public override void FocusCharacter(Characters.Character? character) { }

    public override void CreateComboTextEffect()
    {
        base.CreateComboTextEffect();
        comboTextEffectEachTurn?.Object.LocalPosition.X -= BesideSinger;
    }

    /// <summary>As much for every singer.</summary>
    public override int GetCoinBonus(PlayOutcome outcome)
    {
        DataTransaction.Instance.xCoinTimes = 1;
        int bonus = outcome == PlayOutcome.WIN ? LevelController.ins.GetCurrentSong().GetCoinBonus(LevelController.ins.gameDifficultMode) : 0;
        return bonus == -1 ? GameConfig.NUM_COIN_BONUS_EACH_SONG_CHARACTER_TEST : bonus;
    }

    /// <summary>The last chance to change how a note will sound.</summary>
    /// <param name="note">About to be sung.</param>
    /// <param name="lane">Where the finger is.</param>
    protected virtual void Prepare(BoxBase note, int lane) { }

    private static bool IsPending(BoxBase note) => note is { IsPlayed: true, isTouched: false, IsMustTouch: true };

    private void PutDown(in Touch touch)
    {
        int lane = GetLanePress(mainCamera.ToWorld(touch.Position).X);
        if (FindNext() is not { } note)
        {
            MissPressButton(lane, secondArea: false);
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

        TouchAgo(note, lag);
        lastTouchedNoteObject = note.Object;
        ResumeTutorial();
    }

    /// <summary>What a finger holds goes on until it lets go.</summary>
    private void Keep(in Touch touch)
    {
        bool isDown = touch.Phase is TouchPhase.Moved or TouchPhase.Held;
        foreach (var pool in NotePools)
        {
            for (int i = 0; i < pool.Notes.Count && pool.IsLong; i++)
            {
                var note = pool.Notes[i];
                if (note.touchIndex != touch.Finger || !note.isTouched || note.isTouchEnded)
                    continue;
                if (isDown)
                    HoldNote(note, touch.Finger, default);
                else
                    ReleaseNote(note, touch.Finger);
            }
        }
    }

    /// <summary>While others would sing it is silent, so the song goes on where the player's next note appears.</summary>
    private void LeaveOutOthers()
    {
        var notes = musicController.levelData.boxes;
        for (int i = musicController.currentNoteIndex; i < notes.Count; i++)
        {
            notes[i].SwapSide(AreSidesSwapped);
            if (!notes[i].mustHitSection)
                continue;
            float silence = notes[i].start_time + NoteDelay - lookAheadTime;
            if (silence > Breath)
                SkipTime(silence);
            return;
        }
    }

    private BoxBase? FindNext()
    {
        BoxBase? next = null;
        foreach (var pool in NotePools)
            for (int i = 0; i < pool.Notes.Count; i++)
                if (IsPending(pool.Notes[i]) && (next is null || pool.Notes[i].noteStartTime < next.noteStartTime))
                    next = pool.Notes[i];
        return next;
    }

    private bool IsAnyoneWaiting() => FindNext() is { } next && !next.PlaysItself() && IsBoxOverLine(next, WaitMargin);
}
