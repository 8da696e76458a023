using Engine;
using LanternBeat.Core;

namespace LanternBeat.Ui;

/// <summary>For buttons that open the game's page in the store. If there is no store, they are hidden.</summary>
public sealed class UiUtil : Component
{
    public void OpenStore() => Application.OpenLink(GameConfig.GAME_URL);

    protected override void OnStart()
    {
        if (!Application.IsLink(GameConfig.GAME_URL))
            SetActive(false);
    }

    /// <summary>Asks for a review before it opens the store.</summary>
    public void NoticeAndOpenStore()
    {
        var popup = CommonPopup.ins;
        popup.Show(
            "", TextTranslator.Translate("Please rate 5 star and add your mod name in review. We will try to add as soon as possible!"),
            TextTranslator.Translate("Yes"), () =>
            {
                OpenStore();
                popup.Hide();
            },
            TextTranslator.Translate("No"), popup.Hide, closeWhenTouchOut: true);
    }
}
