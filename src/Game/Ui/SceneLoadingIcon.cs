using Engine;

namespace LanternBeat.Ui;

/// <summary>A light cover of icons that pop in and out, for short waits.</summary>
public sealed class SceneLoadingIcon : Component
{
    private static SceneLoadingIcon? instance;

    public static SceneLoadingIcon Instance => Overlay.Need(ref instance, "Ui/SceneLoadingCanvasIcon");

    public SceneObject bg;
    public SceneObject content;

    /// <summary>Seconds in which all icons come, or go.</summary>
    public float animTime = 0.2f;

    public float AnimTime => animTime;

    public void StartLoading() => Show(true);

    public void EndLoading() => Show(false);

    private void Show(bool on)
    {
        bg.SetActive(on);
        content.SetActive(on);
    }
}
