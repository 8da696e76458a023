using Engine;

namespace LanternBeat.Ui;

/// <summary>A small sign that something is being fetched. Nothing behind it can be touched.</summary>
public sealed class SmallLoadingUI : Component
{
    private static SmallLoadingUI? instance;

    /// <summary>Dims what lies behind.</summary>
    public SceneObject? bg;

    public static SmallLoadingUI Instance => Overlay.Need(ref instance, "Ui/Covers/SmallLoadingCanvas");

    public void ShowLoading(bool isShowBackground)
    {
        SetActive(true);
        bg?.SetActive(isShowBackground);
    }

    public void HideLoading() => SetActive(false);
}
