using Engine;
using LanternBeat.Core;
using LanternBeat.Ui;

namespace LanternBeat.Online;

/// <summary>Shown in place of an empty leaderboard. Says why it is empty, and offers to try again if there is a server.</summary>
public sealed class BoardSign : Component
{
    private const float PatienceSeconds = 0.25f;   // if loading is faster, the sign isn't shown
    private const float FadeSeconds = 0.15f;

    public Text words;
    public SceneObject spinner;
    public Button retry;

    public void ShowLoading() => Show(TextTranslator.Translate("Loading..."), isLoading: true);

    /// <param name="text">In the player's language.</param>
    public void ShowEmpty(string text) => Show(text);

    public void ShowFailure() => Show(TextTranslator.Translate("Could not load the leaderboard, please try again later!"));

    public void Hide() => SetActive(false);

    private void Show(string text, bool isLoading = false)
    {
        words.Set(text);
        spinner.SetActive(isLoading);
        retry.SetActive(!isLoading && ApiClientBase.HasServer);
        SetActive(true);
        Object.Alpha = 0;
        Object.FadeTo(1, FadeSeconds).Delay(isLoading ? PatienceSeconds : 0);
    }
}
