using Engine;
using LanternBeat.Core;

namespace LanternBeat.Gameplay;

/// <summary>Makes a song of a video, or of a part of one. Belongs on the object of the stage's main video.</summary>
[ForStages]
public sealed class VideoSiteVideoPlayer : MusicVideoPlayer
{
    /// <summary>Seconds of the video at which the song begins and ends. Without an end, the song ends with the video.</summary>
    public int startTime, endTime;

    /// <summary>Shown if the video can't be played.</summary>
    public SceneObject? gLoadingError;

    protected override double VideoStart => startTime;

    internal Sound OpenSound() => Sound.OfVideo(Object.Need<Video>().Path, startTime, endTime);

    protected override void OnCreate()
    {
        var video = Object.Need<Video>();
        video.timeout = GameConfig.TIME_WAIT_VIDEO_SITE_LOAD;
        video.onError.Add(_ => gLoadingError?.SetActive(true));
    }
}
