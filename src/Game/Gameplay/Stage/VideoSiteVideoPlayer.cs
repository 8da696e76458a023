using Engine;
using LanternBeat.Content;

namespace LanternBeat.Gameplay;

/// <summary>
/// Plays a song whose picture comes from a video site. Computers have no player for such sites, so each counts as one
/// that can't be loaded: the song's own music plays, and without any the play ends like one whose music is missing.
/// </summary>
public class VideoSiteVideoPlayer : MusicPlayer
{
    /// <summary>The part of the video that is the song, in seconds; an end of 0 is that of the video.</summary>
    public int startTime, endTime;

    /// <summary>Says that there is no picture.</summary>
    public SceneObject? gLoadingError;

    public bool isPlayed { get; private set; }

    public bool isVideoLoadError { get; private set; }

    public void Preload()
    {
        isVideoLoadError = true;
        gLoadingError?.SetActive(true);
    }

    public override void LoadSongAudio(Song song, MapData? stage)
    {
        Preload();
        base.LoadSongAudio(song, stage);
    }

    public override void Play()
    {
        isPlayed = true;
        base.Play();
    }
}
