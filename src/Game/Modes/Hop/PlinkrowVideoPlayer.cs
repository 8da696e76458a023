using LanternBeat.Gameplay;

namespace Plinkrow;

/// <summary>For canals with a film from a video site, which computers can't show: the song's own music plays.</summary>
public sealed class PlinkrowVideoPlayer : VideoSiteVideoPlayer
{
    public bool autoPlayAfterLoaded = true;

    public event Action? OnVideoLoadedError;

    public void Play(float start)
    {
        if (start > 0)
            ChangeTime(start);
        Play();
    }

    public void LoadVideo()
    {
        Preload();
        OnVideoLoadedError?.Invoke();
        if (autoPlayAfterLoaded)
            Play();
    }
}
