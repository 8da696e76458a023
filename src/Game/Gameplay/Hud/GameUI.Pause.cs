using Engine;
using LanternBeat.Ads;
using LanternBeat.Core;

namespace LanternBeat.Gameplay;

// The sheet of the pause. While it is open, time stands still.
public partial class GameUI
{
    private const string Pause = "pause";

    public SceneObject? gPause;

    protected virtual bool CanPause => Play.gameState is GameState.PLAYING or GameState.PREPARING or GameState.PAUSE_TUTORIAL;

    public void OnPauseButtonClick(SceneObject panel)
    {
        if (!CanPause || panel.IsActive)
            return;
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

    /// <summary>Time goes on.</summary>
    internal static void EndPause() => Time.SetScale(Pause, 1);

    /// <summary>Whoever looks at another window doesn't play.</summary>
    protected override void OnFocus(bool focused)
    {
        if (!focused && gPause is not null)
            OnPauseButtonClick(gPause);
    }

    protected override void OnPause(bool paused) => OnFocus(!paused);

    /// <summary>Draws a sheet up on its cords.</summary>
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
