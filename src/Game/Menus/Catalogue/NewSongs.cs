using LanternBeat.Content;
using LanternBeat.Progression;
using LanternBeat.Ui;

namespace LanternBeat.Menus;

/// <summary>Asks before a newer catalogue replaces the songs that the player is looking at.</summary>
internal sealed class NewSongs
{
    private SongCatalogue? known;

    /// <summary>Whether there is a newer catalogue than the one on the screen, and the player can be asked about it.</summary>
    public bool HaveArrived => known != SongCatalogue.Current && !IsPlayerBusy;

    /// <summary>Whether the question would lie over another popup, a film, or a play that is being loaded.</summary>
    private static bool IsPlayerBusy => !OpeningQueue.IsQuiet || ModeSelectController.ins is { isLoadingScene: true };

    /// <summary>Marks the songs on the screen as up to date.</summary>
    public void Take() => known = SongCatalogue.Current;

    /// <summary>Asks once for each new catalogue. Nobody is asked if remote values have only changed prices or the order.</summary>
    /// <param name="refresh">Shows the songs as they are now.</param>
    public void Offer(Action refresh)
    {
        bool hasNewSongs = known?.Data != SongCatalogue.Current.Data;
        Take();
        if (hasNewSongs)
            Ask(refresh);
        else
            refresh();
    }

    private static void Ask(Action refresh)
    {
        var popup = CommonPopup.ins;
        popup.Show(
            "", TextTranslator.Translate("New song data is downloaded, do you want to refresh list song now?"),
            TextTranslator.Translate("Yes"), () =>
            {
                popup.Hide();
                refresh();
            },
            TextTranslator.Translate("No"), popup.Hide, closeWhenTouchOut: true);
    }
}
