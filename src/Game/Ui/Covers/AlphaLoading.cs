using Engine;
using LanternBeat.Core;

namespace LanternBeat.Ui;

/// <summary>A cover that fades in over the screen, for example around ads. It is created for each use and destroyed afterwards.</summary>
public sealed class AlphaLoading : Component
{
    private const float OwnFadeSeconds = 0.5f;

    private static AlphaLoading? instance;

    /// <summary>Seconds after which the cover closes by itself.</summary>
    public int maxTimeDestroy = 999999;
    public Text loadingText;

    /// <summary>Parent of everything visible. It is what fades.</summary>
    public SceneObject bg;

    private readonly LoadingPercentage progress = new();
    private float elapsed;
    private bool isCustomText;
    private Tween end;
    private Action? giveUp;

    public static AlphaLoading Instance => Overlay.Need(ref instance, "Ui/Covers/AlphaLoadingCanvas");

    /// <param name="fadeSeconds">Seconds until the screen is covered.</param>
    public void StartLoading(float fadeSeconds = OwnFadeSeconds)
    {
        giveUp = null;
        if (!end.IsRunning)
            bg.Alpha = 0;
        end.Stop();   // a cover that was fading out fades in again from there
        progress.Value = 0;
        elapsed = 0;
        isCustomText = false;
        ShowPercentage();
        bg.FadeTo(1, fadeSeconds).RealTime();
    }

    /// <summary>Covers the screen during a request that the player can stop with Escape.</summary>
    /// <param name="send">Sends the request. It may fail at once, and then returns null.</param>
    /// <param name="onStopped">Called when the player has stopped it.</param>
    public void StartLoading(Func<Routine?> send, Action onStopped)
    {
        StartLoading();
        Routine? request = null;
        giveUp = () =>
        {
            request?.Stop();
            onStopped();
        };
        request = send();
    }

    public void EndLoading(float fadeSeconds = OwnFadeSeconds)
    {
        giveUp = null;
        if (Time.Scale == 0)
        {
            Object.DestroyNow();   // the player of a paused game should see it at once
            return;
        }

        progress.Value = 100;
        bg.FadeTo(0, fadeSeconds).RealTime();
        end = this.After(fadeSeconds, static loading => loading.Object.DestroyNow()).RealTime();
    }

    public void GiveUp() => giveUp?.Invoke();

    /// <summary>Shows a text instead of the percentage. It must be in the player's language.</summary>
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
