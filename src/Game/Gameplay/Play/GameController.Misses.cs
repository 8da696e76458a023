using Engine;
using LanternBeat.Core;
using Qel;

namespace LanternBeat.Gameplay;

// Missed notes, and taps that had nothing to hit.
public partial class GameController
{
    private const float MistakeVolume = 0.1f;
    private const float DimSeconds = 0.3f;
    private static readonly Colour Dimmed = new(0.85f, 0.85f, 0.85f);   // tint of the stage after a miss

    private string lastHitTag = "";   // copied, since the pooled note may have been reused

    /// <summary>Raised after every miss and wrong tap, without a note.</summary>
    public event NoteEvent? onMissOrWrongTapBox;

    /// <summary>Raised for every missed note, after it has cost health.</summary>
    public event NoteEvent? onMissedBox;

    /// <summary>Raised with the lane of a tap that had nothing to hit.</summary>
    public event Action<int>? onWrongTap;

    /// <summary>Counts a note as missed if it couldn't be hit any more at a moment.</summary>
    /// <param name="ago">Seconds of the song since then.</param>
    protected void CheckMissed(BoxBase note, float ago = 0)
    {
        if (note.isTriggerMissed || !IsBoxPassTouchArea(note, ago))
            return;
        note.isTriggerMissed = true;
        if (note is { isTouched: false, IsPlayed: true, isMustTouch: true } && isPlaying())
            HandleMissNote(note);
    }

    /// <summary>Called once for every note that was missed. An event of the chart can forgive it.</summary>
    public virtual void HandleMissNote(BoxBase note)
    {
        if (Qel.EventHandler.ins?.HandleEvent(NoteEventKind.MISS_NOTE, note.Request) == true)
            return;
        int damage = (int)damageReceivedWhenMissNote;
        if (damage <= 0)
            damage = note.IsLongNote ? calculateLength(note.sizeY) : 1;
        MissNote(note.lane, damage, note.boxBaseData.note_tag);
        note.side.PlayTouchAnimMiss(note.lane);
        onMissedBox?.Invoke(note);
        note.onMiss.Invoke();
    }

    /// <summary>Called when the player has missed a note.</summary>
    public virtual void MissNote(int lane, int damage, string tag) => ApplyMiss(lane, damage, tag);

    /// <summary>Lowers the health, counts a miss and ends the combo. Also called for taps that hit nothing.</summary>
    public virtual void ApplyMiss(int lane, int damage, string tag)
    {
        DecreaseHP(damage, -1);
        if (mapData is { } stage)
        {
            var singers = stage.GetMyPlayer(tag);
            for (int i = 0; i < singers.Count; i++)
                singers[i]?.MissNote(lane);
        }

        DimStage();
        hitEffects.HideGrade();
        missCount++;
        combo = 0;
        comboTextEffectEachTurn?.Break(this);
        onMissOrWrongTapBox?.Invoke(null);
        OnUpdateAccuracy();
    }

    /// <summary>Called for a tap that had nothing to hit.</summary>
    public virtual void MissPressButton(int lane, FieldSide on)
    {
        on.PlayTouchAnimMiss(lane);
        if (GameSessionFlags.GhostTap || LuckyItemManager.ins?.IsNotLoseHpWhenTouchWrong() == true)
            return;
        PlayMistakeSound();
        MuteSinging();
        ApplyMiss(lane, (int)damageReceivedWhenPressWrongNote, lastHitTag);
        onWrongTap?.Invoke(lane);
    }

    /// <summary>Plays the sound of a wrong tap, below the voices. Hits and misses are only heard in the singing, which goes on or stops.</summary>
    internal static void PlayMistakeSound() => AudioManager2.Instance.PlaySFX("missnote1", volume: MistakeVolume);

    private void DimStage()
    {
        background.Tint = Dimmed;
        background.TintTo(Colour.White, DimSeconds);
    }

    /// <summary>Darkens a note that isn't hit in time, and breaks off the singing. After a revival it comes again, as bright as before.</summary>
    private void ShowLateness(BoxBase note)
    {
        float lateness = GetLateness(note);
        if (lateness != note.lateness)
            note.Darken(lateness);
        note.isBrokenOff = lateness > 0 && (note.isBrokenOff || BreakOffSinging(note));   // only once, since the next hit is heard again
    }

    /// <summary>
    /// Mutes the singing because a note wasn't hit in time, unless a hit of the same or a later time is sung instead. Returns false
    /// while an earlier hold is still being sung.
    /// </summary>
    private bool BreakOffSinging(BoxBase late)
    {
        bool isHoldSung = false;
        foreach (var note in fieldNotes)
        {
            if (!note.isTouched)
                continue;
            if (note.noteStartTime > late.noteStartTime || note.IsPlayed && note.noteStartTime == late.noteStartTime)
                return true;
            isHoldSung |= note is { IsPlayed: true, isTouchEnded: false };
        }

        if (!isHoldSung)
            MuteSinging();
        return !isHoldSung;
    }

    protected void MuteSinging()
    {
        musicController.musicPlayer.SetVolume(isVoice: true, 0);
        musicController.LetSing(false);
    }
}
