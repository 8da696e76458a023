using System.Collections;
using Engine;
using LanternBeat.Core;

namespace LanternBeat.Gameplay;

/// <summary>The videos of a stage. The main one follows the song, and is paused and rewound with it.</summary>
public sealed class StageVideos
{
    private readonly List<Video> films = [];
    private Video? main;

    /// <summary>Decodes the first frames of all videos, so that none of them starts late. Videos that can't be played are skipped.</summary>
    public IEnumerator Prepare(MapData stage)
    {
        main = stage.videoPlayer;
        films.Clear();
        stage.Object.GetAllBelow(films);
        foreach (var film in films)
        {
            if (film.IsPlaying || (film.file is null && !film.Object.ActiveInScene))   // a server wouldn't wait until a hidden one is shown
                continue;
            DebugLogger.Log($"Preload video : {film}");
            film.Prepare();
            while (film.Alive() is { IsPrepared: false, Problem: null, Object.ActiveInScene: true })
                yield return null;
            DebugLogger.Log($"Preload video finished : {film}");
        }
    }

    public void Pause()
    {
        foreach (var film in films)
            film.Alive()?.Pause();
    }

    public void Play()
    {
        foreach (var film in films)
            if (film.Alive() is { Problem: null, Object.ActiveInScene: true } shown)
                shown.Play();
    }

    /// <summary>Hides all running videos but the main one, since they no longer fit after a jump in the song.</summary>
    public void Hide()
    {
        foreach (var film in films)
        {
            if (film.Alive() is not { IsPlaying: true } shown || shown == main)
                continue;
            shown.Pause();
            shown.Object.SetActive(false);
        }
    }

    public void Rewind(float seconds)
    {
        foreach (var film in films)
            if (film.Alive() is { Seconds: > 0 } shown && shown != main)
                shown.Seek(shown.Seconds - seconds);
    }
}
