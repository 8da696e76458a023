using LanternBeat.Ui;

namespace LanternBeat.Menus;

/// <summary>Asks whoever looks at songs while a newer catalogue arrives. Nothing changes under their fingers.</summary>
internal sealed class NewSongs
{
    private object? known;

    /// <summary>What is shown now is the newest.</summary>
    public void Take() => known = LevelController.ins.weeksInfo;

    /// <summary>To be called in every frame.</summary>
    /// <param name="refresh">Shows the new songs.</param>
    public void Follow(Action refresh)
    {
        if (ReferenceEquals(known, LevelController.ins.weeksInfo))
            return;
        Take();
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
