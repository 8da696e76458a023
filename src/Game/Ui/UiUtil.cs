/*
 * Opens the game's store page, either directly or after a translated popup whose Yes button leads
 * there and whose No button only closes it.
 */
using Engine;
using LanternBeat.Core;

namespace LanternBeat.Ui;

/// <summary>For buttons that lead to the store.</summary>
public sealed class UiUtil : Component
{
    public void OpenStore() => Application.OpenLink(GameConfig.GAME_URL);

    /// <summary>Asks for a review first.</summary>
    public void NoticeAndOpenStore()
    {
        var texts = TextTranslator.Instance;
        var popup = CommonPopup.ins;
        // The English wording is the lookup key: change it here alone and the text appears
        // untranslated.
        popup.Show(
            "", texts.GetCurrentLanguageTextByContentDefault("Please rate 5 star and add your mod name in review. We will try to add as soon as possible!"),
            texts.GetCurrentLanguageTextByContentDefault("Yes"), () =>
            {
                OpenStore();
                popup.Hide();
            },
            texts.GetCurrentLanguageTextByContentDefault("No"), popup.Hide, closeWhenTouchOut: true);
    }
}
