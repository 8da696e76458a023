/*
 * Opens the loading screen at start with a fixed text; its percentage isn't measured.
 */
using Engine;

namespace LanternBeat.Ui;

public sealed class TmpCover : Component
{
    protected override void OnStart()
    {
        SceneLoading.Instance.StartLoading();
        SceneLoading.Instance.ShowCustomLoadingTextWithSkipButton("Loading Song Data: 42.16%", null);
    }
}
