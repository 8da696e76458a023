using System.Collections;
using Engine;
using LanternBeat.Core;

namespace LanternBeat.Ui;

/// <summary>The picture that covers the screen while a scene or a song is loaded.</summary>
public sealed class SceneLoading : Component
{
    // For shorter waits there is no picture: it would only flicker.
    private const float PatienceSeconds = 0.25f;
    private const float RevealSeconds = 0.25f;
    private const float Unseen = 0.01f;   // more than 0, because what can't be seen lets touches and keys through

    private static SceneLoading? instance;

    public Text loadingText;
    public SceneObject bg;
    public SceneObject content;
    public SceneEvent onHide = new();

    /// <summary>Seconds in which the cover fades out.</summary>
    public float animTime = 0.2f;

    /// <summary>Shows one of these pictures at random each time.</summary>
    public Image? loadingImage;
    public List<Picture> loadingSprites = [];

    public SceneObject? btnSkip;

    private readonly LoadingPercentage progress = new();
    private Routine? hiding;
    private bool isCustomText;
    private bool hideOnSkip = true;

    public static SceneLoading Instance => Overlay.Need(ref instance, "Ui/Covers/SceneLoadingCanvas");

    /// <summary>Whether the cover is visible. It still is while it fades out.</summary>
    public static bool IsShown => Services.Current(instance) is { content.IsActive: true };

    public Action? OnSkip { get; private set; }

    /// <summary>Covers the screen and starts the percentage at 0.</summary>
    public void StartLoading()
    {
        if (hiding is { IsDone: false })
            btnSkip?.SetActive(false);   // it belongs to the last use
        hiding?.Stop();
        progress.Value = 0;
        isCustomText = false;
        ShowPercentage();
        if (loadingImage is not null && loadingSprites.Count > 0)
            loadingImage.picture = loadingSprites[Dice.Next(loadingSprites.Count)];
        if (!content.IsActive)
            (Object.Alpha, content.Alpha) = (Unseen, 0);
        bg.SetActive(true);
        content.SetActive(true);
        content.FadeTo(1, RevealSeconds).Delay(content.Alpha == 0 ? PatienceSeconds : 0).RealTime();
        Object.FadeTo(1, GameConfig.ANIM_TIME).RealTime();
    }

    public void EndLoading()
    {
        hiding?.Stop();
        OnSkip = null;   // its button can still be pressed while the cover fades out, but nothing is left to skip
        progress.Value = 100;
        hiding = StartRoutine(HideRoutine());
    }

    /// <summary>Shows a text instead of the percentage. It must be in the player's language.</summary>
    public void ShowCustomLoadingText(string text)
    {
        isCustomText = true;
        loadingText.Set(text);
        if (content.Alpha == 0)
            content.FadeTo(1, RevealSeconds).RealTime();   // the text must be readable at once
    }

    /// <param name="text">In the player's language.</param>
    /// <param name="onSkip">Called when the button is pressed.</param>
    /// <param name="hideOnSkip">Whether the button also hides the cover.</param>
    public void ShowCustomLoadingTextWithSkipButton(string text, Action? onSkip, bool hideOnSkip = true)
    {
        ShowCustomLoadingText(text);
        btnSkip?.SetActive(true);
        (OnSkip, this.hideOnSkip) = (onSkip, hideOnSkip);
    }

    public void OnClickSkip()
    {
        OnSkip?.Invoke();
        if (hideOnSkip)
            EndLoading();
    }

    protected override void OnCreate()
    {
        instance = Services.Current(instance) ?? this;   // a scene may have a cover of its own
        Scenes.Entered.Add(UncoverStrangers);
    }

    protected override void OnDestroy() => Scenes.Entered.Remove(UncoverStrangers);

    protected override void OnUpdate()
    {
        if (!content.IsActive)
            return;
        progress.Advance();
        if (!isCustomText)
            ShowPercentage();
    }

    /// <summary>Hides the cover in scenes that have no <see cref="SceneController"/> to do it.</summary>
    private void UncoverStrangers(string scene)
    {
        if (content.IsActive && Scenes.Root.Find<SceneController>() is null)
            EndLoading();
    }

    private void ShowPercentage() => loadingText.Set($"{progress.Value}%");

    private IEnumerator HideRoutine()
    {
        onHide.Invoke();
        Log.Info("On hide sceneloading");
        content.FadeTo(content.Alpha, animTime).RealTime();   // stops a picture that hasn't appeared yet
        Object.FadeTo(0, animTime, Ease.InQuad).RealTime();
        yield return Wait.RealSeconds(animTime);
        bg.SetActive(false);
        content.SetActive(false);
        btnSkip?.SetActive(false);
    }
}
