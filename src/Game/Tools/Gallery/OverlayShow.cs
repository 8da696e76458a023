/*
 * Opens one overlay for each handler, through the shared instance of that overlay. The two loading
 * covers have no work behind them, so a timer takes them away after Seconds.
 */
using Engine;
using LanternBeat.Ui;

namespace LanternBeat.Tools;

/// <summary>Shows the overlays in the gallery: toast, popup and covers.</summary>
public sealed class OverlayShow : Component
{
    private const float Seconds = 2;

    public void Toast() => ToastManager.Instance.showToast("Tap here", mark: ToastMark.Success);

    /// <summary>
    /// Hide serves as the action of the OK button.
    /// </summary>
    public void Popup() => CommonPopup.ins.Show("Popup", "Drums at every festival, invited or not.", "OK", CommonPopup.ins.Hide, closeWhenTouchOut: true);

    public void Wait()
    {
        SmallLoadingUI.Instance.ShowLoading(isShowBackground: true);
        this.After(Seconds, static _ => SmallLoadingUI.Instance.HideLoading());
    }

    public void Cover()
    {
        SceneLoading.Instance.StartLoading();
        this.After(Seconds, static _ => SceneLoading.Instance.EndLoading());
    }
}
