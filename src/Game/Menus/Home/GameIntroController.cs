using System.Collections;
using System.Diagnostics;
using Engine;
using LanternBeat.Core;
using LanternBeat.Gameplay;

namespace LanternBeat.Menus;

/// <summary>
/// Shows an intro video that the player hasn't seen yet. It is prepared while the home screen loads, and played after that.
/// The music of the home screen waits meanwhile, because the video can be heard.
/// </summary>
public sealed class GameIntroController : Component
{
    private const float Fade = 0.3f;   // seconds in which the home screen replaces the last picture

    private static GameIntroController? instance;

    public GameIntroDataConfig? gameIntroDataConfig;
    public VideoSiteVideoPlayer videoSitePlayer;
    public SceneObject gameIntroContainer;

    /// <summary>Hidden from the preparation to the end of the video.</summary>
    public List<SceneObject> objectsDisableWhenPlay = [];

    private GameIntroData? currentIntro;
    private Routine? finishRoutine;
    private long askedAt;
    private bool isPaused;

    public static GameIntroController? ins => instance.Alive();

    public bool IsPlaying { get; private set; }

    public bool HasGameIntroAvailable() => currentIntro is not null;

    /// <summary>Whether there is nothing to wait for: the video is ready or can't be played, or there is none.</summary>
    public bool IsPreloaded() => currentIntro is null || videoSitePlayer.IsPreloaded;

    public void PreloadGameIntro()
    {
        currentIntro = gameIntroDataConfig?.listGameIntroData.Find(static intro => !DataStores.Instance.IntroStore.IsIntroSeen(intro.url));
        if (currentIntro is null)
            return;
        gameIntroContainer.SetActive(true);
        objectsDisableWhenPlay.ForEach(static o => o.SetActive(false));
        AudioManager2.Instance.PauseBGM();
        askedAt = Stopwatch.GetTimestamp();
        videoSitePlayer.Preload(currentIntro.url, currentIntro.startTime, currentIntro.endTime);
    }

    public void PlayGameIntro()
    {
        if (currentIntro is null)
            return;
        IsPlaying = true;
        DataStores.Instance.IntroStore.SetIntroSeen(currentIntro.url, true);
        finishRoutine = StartRoutine(FinishGameIntro());
    }

    public void SkipGameIntro()
    {
        finishRoutine?.Stop();
        Close();
    }

    protected override void OnCreate()
    {
        instance = this;
        videoSitePlayer.Object.Need<Video>().onError.Add(_ => SkipGameIntro());   // or the home screen would stay hidden
    }

    /// <summary>Gives up a video that comes too slowly from the web. The next start tries it again.</summary>
    protected override void OnUpdate()
    {
        if (!IsPlaying && !IsPreloaded() && Stopwatch.GetElapsedTime(askedAt).TotalSeconds > GameConfig.TIME_WAIT_VIDEO_SITE_LOAD)
            SkipGameIntro();
    }

    protected override void OnPause(bool paused) => isPaused = paused;

    private IEnumerator FinishGameIntro()
    {
        yield return videoSitePlayer.PlayOnce(() => isPaused);
        Close();
    }

    private void Close()
    {
        if (currentIntro is null)
            return;   // a press while the last picture fades
        AudioManager2.Instance.PlayBGM();
        objectsDisableWhenPlay.ForEach(static o => o.SetActive(true));
        gameIntroContainer.Get<Image>()?.visible = false;   // it would darken the screen while the video fades
        gameIntroContainer.Dissolve(IsPlaying ? Fade : 0);
        IsPlaying = false;
        currentIntro = null;
    }
}
