using Engine;

namespace LanternBeat.Ui;

/// <summary>A small loading sign. While it is shown, nothing behind it can be touched.</summary>
public sealed class SmallLoadingUI : Component
{
    private static SmallLoadingUI? instance;

    /// <summary>Dims the screen behind the sign.</summary>
    public SceneObject? bg;

    public static SmallLoadingUI Instance => Overlay.Need(ref instance, "Ui/Covers/SmallLoadingCanvas");

    public void ShowLoading(bool isShowBackground)
    {
        SetActive(true);
        bg?.SetActive(isShowBackground);
    }

    public void HideLoading() => SetActive(false);
}
