using Engine;
using LanternBeat.Content;

namespace LanternBeat.Gameplay;

/// <summary>Also plays the stage's main video, which follows the time of the music.</summary>
public class MusicVideoPlayer : MusicPlayer
{
    // Limits of the playback rate with which the video catches up with the music, or waits for it, after a stall.
    private const double SlowestSpeed = 0.5, FastestSpeed = 2;

    protected Video? engineVideoPlayer { get; set; }

    /// <summary>Seconds of the video at which the song begins.</summary>
    protected virtual double VideoStart => 0;

    private double Heard => GetTime() - Lead;

    public override void LoadSongAudio(Song song, MapData? stage)
    {
        engineVideoPlayer = stage?.videoPlayer;
        base.LoadSongAudio(song, stage);
    }

    public override void Pause()
    {
        base.Pause();
        engineVideoPlayer.Alive()?.Pause();
    }

    public override void ChangeTime(float seconds)
    {
        base.ChangeTime(seconds);
        double place = VideoStart + Math.Max(0, seconds - Lead);
        if (engineVideoPlayer.Alive() is { } film && film.Seconds != place)
            film.Seek(place);
    }

    protected override void OnUpdate()
    {
        base.OnUpdate();
        if (!IsPlaying || engineVideoPlayer.Alive() is not { Problem: null } film)
            return;
        if (!film.IsPlaying && GetTime() >= Place && Heard >= 0 && (film.Length == 0 || film.Seconds < film.Length))
            film.Play();
        else if (film is { IsPlaying: true, loop: false })
            film.speed = (float)Math.Clamp(1 + VideoStart + Heard - film.Seconds, SlowestSpeed, FastestSpeed);
    }
}
