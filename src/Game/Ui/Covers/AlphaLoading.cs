using Engine;
using LanternBeat.Core;

namespace LanternBeat.Ui;

/// <summary>Fades over the screen, as around advertising. Each use makes a new one, and destroys it.</summary>
public sealed class AlphaLoading : Component
{
    private const float OwnFadeSeconds = 0.5f;

    private static AlphaLoading? instance;

    /// <summary>Seconds after which it closes by itself.</summary>
    public int maxTimeDestroy = 999999;
    public Text loadingText;

    /// <summary>All of what is seen; it fades.</summary>
    public SceneObject bg;

    private readonly LoadingPercentage progress = new();
    private float elapsed;
    private bool isCustomText;
    private Tween end;

    public static AlphaLoading Instance => Overlay.Need(ref instance, "Ui/Covers/AlphaLoadingCanvas");

    /// <param name="fadeSeconds">Until all is covered.</param>
    public void StartLoading(float fadeSeconds = OwnFadeSeconds)
    {
        if (!end.IsRunning)
            bg.Alpha = 0;
        end.Stop();   // it was on its way out, and comes back from there
        progress.Value = 0;
        elapsed = 0;
        isCustomText = false;
        ShowPercentage();
        bg.FadeTo(1, fadeSeconds).RealTime();
    }

    public void EndLoading(float fadeSeconds = OwnFadeSeconds)
    {
        if (Time.Scale == 0)
        {
            Object.DestroyNow();   // a paused game is looked at again at once
            return;
        }

        progress.Value = 100;
        bg.FadeTo(0, fadeSeconds).RealTime();
        end = this.After(fadeSeconds, static loading => loading.Object.DestroyNow()).RealTime();
    }

    /// <summary>Shows a text, in the player's language, instead of the percentage.</summary>
    public void ShowCustomLoadingText(string text)
    {
        isCustomText = true;
        loadingText.Set(text);
    }

    protected override void OnCreate()
    {
        if (Services.Current(instance) is { } other && other != this)
            Object.Destroy();
        bg.Alpha = 0;
    }

    protected override void OnUpdate()
    {
        progress.Advance();
        if (!isCustomText)
            ShowPercentage();
        elapsed += Time.Real;
        if (elapsed > maxTimeDestroy && !end.IsRunning)
            EndLoading();
    }

    private void ShowPercentage() => loadingText.Set($"{progress.Value}%");
}
