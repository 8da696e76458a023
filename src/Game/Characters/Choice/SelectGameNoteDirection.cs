using Engine;
using LanternBeat.Ads;
using LanternBeat.Content;
using LanternBeat.Core;
using LanternBeat.Menus;
using LanternBeat.Online;

namespace LanternBeat.Characters;

/// <summary>Two tabs of a song: notes that fall, or notes that rise, which may have to be unlocked by watching an ad.</summary>
public sealed class SelectGameNoteDirection : Component
{
    /// <summary>The song is played in this one.</summary>
    public NoteDirection noteDirection;

    public TabHeader tabNoteUp, tabNoteDown;
    public SceneObject iconNoteUpLock;
    public SceneEvent onChange = new();

    private Song song;
    private GameMode mode;

    /// <param name="shown">May have no rising notes: then there is nothing to choose.</param>
    /// <param name="shownIn">Each mode unlocks for itself.</param>
    public void Init(Song shown, GameMode shownIn)
    {
        (song, mode) = (shown, shownIn);
        SetActive(song.hasNoteUpMode);
        if (!song.hasNoteUpMode)
            return;
        Choose(noteDirection);
        iconNoteUpLock.SetActive(!song.IsNoteUpUnlocked(mode));
    }

    public void SelectGameNoteDown() => Choose(NoteDirection.UP_TO_DOWN);

    public void SelectGameNoteUp()
    {
        if (song.IsNoteUpUnlocked(mode))
            Choose(NoteDirection.DOWN_TO_UP);
        else
            RewardFilm.Watch(OnNoteUpUnlocked);
    }

    public void SwapGameNote()
    {
        if (noteDirection == NoteDirection.UP_TO_DOWN)
            SelectGameNoteUp();
        else
            SelectGameNoteDown();
    }

    public void OnNoteUpUnlocked()
    {
        iconNoteUpLock.SetActive(false);
        song.SetNoteUpUnlocked(mode);
        Choose(NoteDirection.DOWN_TO_UP);
        EventReporterHub.Instance.Game.ReportValueEvent("SelectGameNoteDirection:Unlock:" + song.id, 1);
    }

    private void Choose(NoteDirection direction)
    {
        noteDirection = direction;
        tabNoteDown.setActive(direction == NoteDirection.UP_TO_DOWN);
        tabNoteUp.setActive(direction == NoteDirection.DOWN_TO_UP);
        onChange.Invoke();
    }
}
