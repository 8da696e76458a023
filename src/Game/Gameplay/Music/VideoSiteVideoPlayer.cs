using System.Collections;
using Engine;
using LanternBeat.Content;
using LanternBeat.Core;

namespace LanternBeat.Gameplay;

/// <summary>
/// Plays the video on its object, or a part of it, with its sound. If that is the main video of a stage, it is the song. Otherwise it
/// can be shown before or after the song.
/// </summary>
[ForStages]
public sealed class VideoSiteVideoPlayer : MusicVideoPlayer
{
    // The last sound is kept for the next play, since it may come from the web.
    private static (string Video, int Start, int End) kept;
    private static Sound? sound;

    /// <summary>Seconds of the video at which the part begins and ends; an end of 0 stands for that of the video.</summary>
    public int startTime, endTime;

    /// <summary>Shown if the video can't be played.</summary>
    public SceneObject? gLoadingError;

    private Sound? preloaded;

    /// <summary>Whether <see cref="PlayOnce"/> can begin without a wait, or the video can't be played.</summary>
    internal bool IsPreloaded => engineVideoPlayer is { Problem: not null } || engineVideoPlayer is { IsPrepared: true } && preloaded?.IsReady == true;

    protected override double VideoStart => startTime;

    internal Sound OpenSound()
    {
        var wanted = (Object.Need<Video>().Path, startTime, endTime);
        if (sound is null or { IsReady: true, Clip: null } || kept != wanted)
            (kept, sound) = (wanted, Sound.OfVideo(wanted.Path, startTime, endTime));
        return sound;
    }

    /// <summary>Begins to load a part of a video for <see cref="PlayOnce"/>.</summary>
    internal void Preload(string source, int start, int end)
    {
        (Object.Need<Video>().source, startTime, endTime) = (source, start, end);
        Preload();
    }

    /// <summary>Plays it once, or not at all if it can't be shown. A routine.</summary>
    /// <param name="isPaused">Whether it has to wait.</param>
    internal IEnumerator PlayOnce(Func<bool> isPaused)
    {
        if (!IsPreloaded)
            Preload();
        yield return Wait.Until(() => IsPreloaded);   // else the sound would begin before the pictures
        if (engineVideoPlayer is { Problem: not null })
            yield break;
        bool isLoaded = false;
        onLoadMusicCompleted += () => isLoaded = true;
        onLoadMusicError += () => isLoaded = true;
        LoadSongAudio(new Song { id = Object.Name }, OpenSound());
        yield return Wait.Until(() => isLoaded);
        try
        {
            while (GetTime() < GetLength())
            {
                if (isPaused())
                    Pause();
                else if (!IsPlaying)
                    Play();
                yield return null;
            }
        }
        finally
        {
            Pause();   // also if it is skipped
        }
    }

    protected override void OnCreate()
    {
        var video = engineVideoPlayer = Object.Need<Video>();
        video.timeout = GameConfig.TIME_WAIT_VIDEO_SITE_LOAD;
        video.onError.Add(_ => gLoadingError?.SetActive(true));
    }

    private void Preload()
    {
        preloaded = OpenSound();
        Object.Need<Video>().Prepare(startTime);
    }
}
