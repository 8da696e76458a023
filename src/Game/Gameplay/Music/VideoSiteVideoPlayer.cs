using Engine;
using LanternBeat.Core;

namespace LanternBeat.Gameplay;

/// <summary>Makes a song of a video, or of a part of one. Belongs on the object of the stage's main video.</summary>
[ForStages]
public sealed class VideoSiteVideoPlayer : MusicVideoPlayer
{
    // The last sound is kept for the next play, since it may come from the web.
    private static (string Video, int Start, int End) kept;
    private static Sound? sound;

    /// <summary>Seconds of the video at which the song begins and ends. Without an end, the song ends with the video.</summary>
    public int startTime, endTime;

    /// <summary>Shown if the video can't be played.</summary>
    public SceneObject? gLoadingError;

    protected override double VideoStart => startTime;

    internal Sound OpenSound()
    {
        var wanted = (Object.Need<Video>().Path, startTime, endTime);
        if (sound is null or { IsReady: true, Clip: null } || kept != wanted)
            (kept, sound) = (wanted, Sound.OfVideo(wanted.Path, startTime, endTime));
        return sound;
    }

    protected override void OnCreate()
    {
        var video = Object.Need<Video>();
        video.timeout = GameConfig.TIME_WAIT_VIDEO_SITE_LOAD;
        video.onError.Add(_ => gLoadingError?.SetActive(true));
    }
}
