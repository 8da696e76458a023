using Engine;

namespace LanternBeat.Ui;

/// <summary>Covers the window with one of two pictures, enlarged until nothing else is visible.</summary>
public sealed class LoadingPicture : Component
{
    /// <summary>For windows that are higher than wide.</summary>
    public SceneObject tall;
    public SceneObject wide;

    protected override void OnEnable() => Fit();

    protected override void OnUpdate() => Fit();

    private void Fit()
    {
        var window = Screen.Window;
        bool isWide = window.X > window.Y;
        tall.SetActive(!isWide);
        wide.SetActive(isWide);
        var shown = isWide ? wide : tall;
        float scale = Math.Max(window.X / shown.Size.X, window.Y / shown.Size.Y);
        shown.LocalScale = new(scale, scale, 1);
    }
}
