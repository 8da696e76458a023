using LanternBeat.Gameplay;
using LanternBeat.Ui;

namespace LanternBeat.Content;

/// <summary>Asks the player whether to change to another server, but only once per download.</summary>
internal sealed class SlowServerQuestion : IDisposable
{
    private bool wasAsked;
    private bool isShown;

    public bool IsYes { get; private set; }

    /// <summary>Asks, but neither over the notes of a play nor in place of another popup. Call it again until there is an answer.</summary>
    public void AskOnce()
    {
        if (GameController.THIS is { isGameStarted: true })
            Hide();   // the player was asked while the play was still loading
        else if (!wasAsked && !CommonPopup.ins.IsShown)
            Ask();
    }

    public void Hide()
    {
        if (isShown)
            CommonPopup.ins.Hide();
        isShown = false;
    }

    public void Dispose() => Hide();

    private void Ask()
    {
        wasAsked = isShown = true;
        CommonPopup.ins.SetBGEnable(false);
        CommonPopup.ins.Show(
            "", TextTranslator.Translate("The server is too slow, do you want to change to another server?"),
            TextTranslator.Translate("Yes"), () => Answer(true),
            TextTranslator.Translate("No"), () => Answer(false), closeWhenTouchOut: false);
    }

    private void Answer(bool yes)
    {
        IsYes = yes;
        Hide();
    }
}
