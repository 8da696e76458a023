using Engine;
using LanternBeat.Ads;
using LanternBeat.Content;
using LanternBeat.Core;

namespace LanternBeat.Menus;

/// <summary>Two tabs for a song: falling notes, and rising notes, which may have to be unlocked by watching an ad.</summary>
public sealed class SelectGameNoteDirection : Component
{
    /// <summary>Direction in which the song will be played.</summary>
    public NoteDirection noteDirection;

    public TabHeader tabNoteUp, tabNoteDown;
    public SceneObject iconNoteUpLock;
    public SceneEvent onChange = new();

    private Song song;
    private GameMode mode;

    /// <param name="shown">Song to choose for. If it has no rising notes, the tabs are hidden.</param>
    /// <param name="shownIn">Mode in which the song is shown. Rising notes are unlocked for each mode separately.</param>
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
