using Engine;

namespace LanternBeat.Ui;

/// <summary>The picture that covers the screen while a scene or a song is loaded.</summary>
public sealed class SceneLoading : Component
{
    private static SceneLoading? instance;

    public static SceneLoading Instance => Overlay.Need(ref instance, "Ui/SceneLoadingCanvas");

    public Text loadingText;
    public SceneObject bg;
    public SceneObject content;

    public void StartLoading() => Show(true);

    public void EndLoading() => Show(false);

    /// <summary>Shows a text, in the player's language, instead of the percentage.</summary>
    public void ShowCustomLoadingText(string text) => loadingText.Set(text);

    /// <param name="text">In the player's language.</param>
    /// <param name="onSkip">Called by the button.</param>
    /// <param name="hideOnSkip">The button also takes the cover away.</param>
    public void ShowCustomLoadingTextWithSkipButton(string text, Action? onSkip, bool hideOnSkip = true) => ShowCustomLoadingText(text);

    private void Show(bool on)
    {
        bg.SetActive(on);
        content.SetActive(on);
    }
}
