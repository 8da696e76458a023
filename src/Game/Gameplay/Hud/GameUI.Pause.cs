using Engine;
using LanternBeat.Ads;
using LanternBeat.Core;

namespace LanternBeat.Gameplay;

// The pause panel. Time stands still while it is open.
public partial class GameUI
{
    private const string Pause = "pause";

    public SceneObject? gPause;

    protected virtual bool CanPause => Play.gameState is GameState.PLAYING or GameState.PREPARING or GameState.PAUSE_TUTORIAL;

    public void OnPauseButtonClick(SceneObject panel)
    {
        if (!CanPause || panel.IsActive && Time.Scale == 0)
            return;
        if (panel.IsActive)
            panel.Get<Animator>()?.Play("Rest");   // it was still closing
        panel.SetActive(true);
        Play.PauseGame();
        AdsManager.Instance.showBannerView(checkPlayScene: false);
        Time.SetScale(Pause, 0);
    }

    public void OnPauseScreenPlayButtonClick(SceneObject panel)
    {
        EndPause();
        Close(panel);
        AudioManager2.Instance.StopBGM();
        AdsManager.Instance.ShowAdsAndLoading(isMain: true, OnPauseAdShown, OnPauseAdClosed);
        AdsManager.Instance.hideBannerView(force: false);
    }

    public void OnPauseScreenExitButtonClick()
    {
        EndPause();
        Play.GoToHome();
    }

    /// <summary>Lets time run again.</summary>
    internal static void EndPause() => Time.SetScale(Pause, 1);

    /// <summary>Pauses the play when the window loses the focus.</summary>
    protected override void OnFocus(bool focused)
    {
        if (!focused && gPause is not null)
            OnPauseButtonClick(gPause);
    }

    protected override void OnPause(bool paused) => OnFocus(!paused);

    /// <summary>Closes a panel. One with an animator is drawn up on its cords first.</summary>
    internal static void Close(SceneObject? sheet)
    {
        if (sheet is not { IsActive: true })
            return;
        if (sheet.Get<Animator>() is { } cords)
            cords.SetTrigger("close");
        else
            sheet.SetActive(false);
    }

    private void OnPauseAdShown(bool isShown)
    {
        if (!isShown)
            Play.ResumeGame();
    }

    private void OnPauseAdClosed() => Play.ResumeGame();
}
