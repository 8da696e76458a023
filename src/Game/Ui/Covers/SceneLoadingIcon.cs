using System.Collections;
using Engine;
using LanternBeat.Core;

namespace LanternBeat.Ui;

/// <summary>A cover of icons that pop in and out with sounds, for short waits.</summary>
public sealed class SceneLoadingIcon : Component
{
    private const float SoundVolume = 0.35f;   // quiet, because many are played in a row

    private static SceneLoadingIcon? instance;

    public SceneObject bg;
    public SceneObject content;
    public SceneEvent onShow = new();
    public SceneEvent onHide = new();
    public SceneEvent onBtnClick = new();

    /// <summary>Seconds until all icons have appeared, or disappeared.</summary>
    public float animTime = 0.2f;

    /// <summary>Seconds for the animation of one icon.</summary>
    public float iconAnimTime = 0.05f;

    /// <summary>Final scale of an icon.</summary>
    public float scaleTo = 1;

    /// <summary>The icons. Each gets a random picture and a random sound.</summary>
    public List<Image> loadingImage = [];
    public List<Picture> loadingSprites = [];
    public List<Sound> soundFxIcons = [];

    private Routine? running;

    public static SceneLoadingIcon Instance => Overlay.Need(ref instance, "Ui/Covers/SceneLoadingCanvasIcon");

    public float AnimTime => animTime;

    private float Interval => animTime / Math.Max(1, loadingImage.Count);

    public void StartLoading()
    {
        foreach (var icon in loadingImage)
            icon.SetActive(false);
        bg.SetActive(true);
        content.SetActive(true);
        onShow.Invoke();
        DebugLogger.Log("On show sceneloadingIcon");
        Run(PopInIconsRoutine());
    }

    public void EndLoading() => Run(HideRoutine());

    /// <summary>Covers the change to another scene, and disappears when that scene starts.</summary>
    public void CoverWay()
    {
        StartLoading();
        Scenes.Entered.Add(EndWay);
    }

    /// <summary>Called when the player touches the cover while waiting. Makes one icon disappear.</summary>
    public void OnClick()
    {
        onBtnClick.Invoke();
        Dice.Shuffle(loadingImage);
        if (loadingImage.Find(icon => icon.Object.IsActive) is not { } icon)
            return;
        icon.Object.ScaleTo(0, iconAnimTime, Ease.InBack).RealTime();
        PlayRandomSound();
    }

    // A scene may have a cover of its own.
    protected override void OnCreate() => instance = Services.Current(instance) ?? this;

    private void EndWay(string scene)
    {
        Scenes.Entered.Remove(EndWay);
        EndLoading();
    }

    private void Run(IEnumerator routine)
    {
        running?.Stop();
        running = StartRoutine(routine);
    }

    private IEnumerator PopInIconsRoutine()
    {
        Dice.Shuffle(loadingImage);
        for (int i = 0; i < loadingImage.Count; i++)   // not foreach: a touch may shuffle the list meanwhile
        {
            var icon = loadingImage[i];
            icon.picture = loadingSprites[Dice.Next(loadingSprites.Count)];
            icon.Object.LocalRotation.Z = Dice.Next(360);
            icon.SetActive(true);
            icon.Object.BringToFront();
            icon.Object.LocalScale = new(0, 0, 1);
            icon.Object.ScaleTo(scaleTo, iconAnimTime, Ease.OutBack).RealTime();
            PlayRandomSound();
            yield return Wait.RealSeconds(Interval);
        }
    }

    private IEnumerator HideRoutine()
    {
        onHide.Invoke();
        DebugLogger.Log("On hide sceneloadingIcon");
        if (bg.IsActive)
        {
            for (int i = 0; i < loadingImage.Count; i++)
            {
                var icon = loadingImage[i];
                if (icon.Object.LocalScale.X == 0 || !icon.Object.IsActive)
                    continue;
                icon.Object.ScaleTo(0, iconAnimTime, Ease.InBack).RealTime();
                PlayRandomSound();
                yield return Wait.RealSeconds(Interval);
            }
        }

        bg.Dissolve();   // the last icons are still shrinking
        content.Dissolve();
    }

    private void PlayRandomSound()
    {
        if (soundFxIcons.Count > 0)
            Sounds.Play(soundFxIcons[Dice.Next(soundFxIcons.Count)], SoundVolume, Dice.Range(0.8f, 1.3f));
    }
}
