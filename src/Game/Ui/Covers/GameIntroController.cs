using System.Collections;
using Engine;
using LanternBeat.Core;

namespace LanternBeat.Ui;

/// <summary>Shows an intro video that the player hasn't seen yet. It is prepared while the home screen loads, and played after that.</summary>
public sealed class GameIntroController : Component
{
    private const float Fade = 0.3f;   // seconds in which the home screen replaces the last picture

    private static GameIntroController? instance;

    public GameIntroDataConfig? gameIntroDataConfig;
    public Video videoSitePlayer;
    public SceneObject gameIntroContainer;

    /// <summary>Hidden from the preparation to the end of the video.</summary>
    public List<SceneObject> objectsDisableWhenPlay = [];

    private GameIntroData? currentIntro;
    private Routine? finishRoutine;

    public static GameIntroController? ins => instance.Alive();

    public bool IsPlaying { get; private set; }

    public bool HasGameIntroAvailable() => currentIntro is not null;

    /// <summary>Whether there is nothing to wait for: the video is ready or can't be played, or there is none.</summary>
    public bool IsPreloaded() => currentIntro is null || videoSitePlayer.IsPrepared || videoSitePlayer.Problem is not null;

    public void PreloadGameIntro()
    {
        currentIntro = gameIntroDataConfig?.listGameIntroData.Find(static intro => !DataStores.Instance.IntroStore.IsIntroSeen(intro.url));
        if (currentIntro is null)
            return;
        gameIntroContainer.SetActive(true);
        objectsDisableWhenPlay.ForEach(static o => o.SetActive(false));
        videoSitePlayer.source = currentIntro.url;
        videoSitePlayer.Prepare(currentIntro.startTime);
    }

    public void PlayGameIntro()
    {
        if (currentIntro is null || videoSitePlayer.Problem is not null)
            return;
        IsPlaying = true;
        videoSitePlayer.Play();
        DataStores.Instance.IntroStore.SetIntroSeen(currentIntro.url, true);
        finishRoutine = StartRoutine(FinishGameIntro(currentIntro));
    }

    public void SkipGameIntro()
    {
        finishRoutine?.Stop();
        Close();
    }

    protected override void OnCreate()
    {
        instance = this;
        videoSitePlayer.onError.Add(_ => SkipGameIntro());   // or the home screen would stay hidden
    }

    protected override void OnPause(bool paused)
    {
        if (!IsPlaying)
            return;
        if (paused)
            videoSitePlayer.Pause();
        else
            videoSitePlayer.Play();
    }

    private IEnumerator FinishGameIntro(GameIntroData intro)
    {
        double end = intro.endTime > intro.startTime ? intro.endTime : double.PositiveInfinity;
        bool isOver = false;
        videoSitePlayer.onEnd.Add(() => isOver = true);
        yield return Wait.Until(() => isOver || videoSitePlayer.Seconds >= end);
        Close();
    }

    private void Close()
    {
        objectsDisableWhenPlay.ForEach(static o => o.SetActive(true));
        gameIntroContainer.Get<Image>()?.visible = false;   // it would darken the screen while the video fades
        gameIntroContainer.Dissolve(IsPlaying ? Fade : 0);
        IsPlaying = false;
        currentIntro = null;
    }
}
