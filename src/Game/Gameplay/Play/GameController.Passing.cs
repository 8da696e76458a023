namespace LanternBeat.Gameplay;

// What happens to notes by themselves on their way over the field.
public partial class GameController
{
    /// <summary>Whether the game hits this note, not a player.</summary>
    protected static bool PlaysItself(BoxBase note) => !note.IsPlayed || AutoPlaySkill.TRIGGERED_AUTO_PLAY || PlaySetup.Current.IsBot;

    private void TakePositions()
    {
        foreach (var note in fieldNotes)
            note.TakePosition();
    }

    /// <summary>Advances every note by one frame.</summary>
    private void AdvanceNotes()
    {
        foreach (var note in fieldNotes)
        {
            if (!isPlaying())
                return;   // the note before has ended the play
            if (!note.isBoxTouchFail)
                Advance(note);
        }
    }

    private void Advance(BoxBase note)
    {
        note.FadeRest();
        CheckMissed(note);
        if (!note.isExitedBottom && isTriggerExitBottom1(note))
        {
            Leave(note);
            return;
        }

        if (!note.isMustTouch)
            return;
        if (note is { isTouched: false, IsPlayed: true } && GetLateness(note) is > 0 and var lateness)
        {
            note.Darken(lateness);
            if (!note.isLate)
                BreakOffSinging(note);   // only once, since the next hit is heard again
            note.isLate = true;
        }

        if (isTriggerPerfect(note) && PlaysItself(note))
        {
            Hit(note, GetHoldProgress(note) / boxSpeed);   // as if it had been touched exactly on the line
            HoldNote(note);
        }

        if (note is { IsPlayed: true, canTouchLong: true } && GetHoldProgress(note) >= note.sizeY)
            ReleaseNote(note);   // nobody lifts a finger when the game stops playing by itself during a hold
    }

    private void Leave(BoxBase note)
    {
        note.isExitedBottom = true;
        ReleaseNote(note);   // after a long frame a hold may still be held
        note.endMoving();
        countBoxPass(!note.isOpponent);
        comboTextEffectEachTurn?.CheckAndShowComboInTurn(note);
    }
}
