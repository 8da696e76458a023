namespace LanternBeat.Gameplay;

/// <summary>Plays a song whose picture, and maybe sound, is a video from the network.</summary>
public class VideoSiteVideoPlayer : MusicPlayer
{
    public int startTime, endTime;

    public bool isPlayed { get; protected set; }
}
