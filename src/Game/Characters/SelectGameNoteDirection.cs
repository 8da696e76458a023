/*
 * Switches a song between two note directions by a pair of tabs. Init must run first, because the
 * tab handlers read the song and cell that it stores. Every switch ends in Choose, which keeps the
 * field and both tabs in step. Selecting the upward direction while it is locked shows a rewarded
 * ad instead, and OnNoteUpUnlocked then records the unlock and makes the switch.
 */
using Engine;
using LanternBeat.Ads;
using LanternBeat.Content;
using LanternBeat.Core;
using LanternBeat.Menus;
using LanternBeat.Online;
using LanternBeat.Ui;

namespace LanternBeat.Characters;

/// <summary>Two tabs of a song: notes that fall, or notes that rise, which may have to be unlocked by watching an ad.</summary>
public sealed class SelectGameNoteDirection : Component
{
    /// <summary>The song is played in this one.</summary>
    public NoteDirection noteDirection;

    public TabHeader tabNoteUp, tabNoteDown;
    public SceneObject iconNoteUpLock;

    private Song song;
    private SongUI cell;

    public void Init(Song shown, SongUI songCell)
    {
        (song, cell) = (shown, songCell);
        // Without the upward mode the whole component is hidden, and the return below leaves
        // noteDirection and the tabs as they were.
        SetActive(song.hasNoteUpMode);
        if (!song.hasNoteUpMode)
            return;
        Choose(noteDirection);
        iconNoteUpLock.SetActive(!song.IsNoteUpUnlocked(cell.gameMode));
    }

    public void SelectGameNoteDown() => Choose(NoteDirection.UP_TO_DOWN);

    public void SelectGameNoteUp()
    {
        if (song.IsNoteUpUnlocked(cell.gameMode))
            Choose(NoteDirection.DOWN_TO_UP);
        else
            AdsManager.Instance.ShowRewardedAd(
                OnNoteUpUnlocked,
                static () => ToastManager.Instance.showToast(TextTranslator.Translate("No ads or network is not available, please try again later")),
                static () => ToastManager.Instance.showToast(TextTranslator.Translate("This ad is skipped")),
                isHideLoading: true);
    }

    /// <summary>
    /// Swapping upwards passes the same lock check as the tab, so on a locked song the direction
    /// stays UP_TO_DOWN until OnNoteUpUnlocked runs.
    /// </summary>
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
        song.SetNoteUpUnlocked(cell.gameMode);
        Choose(NoteDirection.DOWN_TO_UP);
        EventReporterHub.Instance.Game.ReportValueEvent("SelectGameNoteDirection:Unlock:" + song.id, 1);
    }

    private void Choose(NoteDirection direction)
    {
        noteDirection = direction;
        tabNoteDown.setActive(direction == NoteDirection.UP_TO_DOWN);
        tabNoteUp.setActive(direction == NoteDirection.DOWN_TO_UP);
    }
}
