using Engine;

namespace LanternBeat.Ui;

/// <summary>Fades over the screen, as around advertising, and is gone after each use.</summary>
public sealed class AlphaLoading : Component
{
    private static AlphaLoading? instance;

    public static AlphaLoading Instance => Overlay.Need(ref instance, "Ui/AlphaLoadingCanvas");

    public Text loadingText;

    public void StartLoading(float fadeSeconds = 0.5f) => Object.FadeTo(1, fadeSeconds);

    public void EndLoading(float fadeSeconds = 0.5f) => Object.FadeTo(0, fadeSeconds, then: Object.Destroy);

    /// <summary>Shows a text, in the player's language, instead of the percentage.</summary>
    public void ShowCustomLoadingText(string text) => loadingText.Set(text);
}
