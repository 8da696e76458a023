using System.Collections;
using Engine;

namespace LanternBeat.Gameplay;

/// <summary>The films that a stage shows. Its main film follows the song, and is paused and wound with it.</summary>
public sealed class StageVideos
{
    private readonly List<Video> films = [];
    private Video? main;

    /// <summary>Decodes the first pictures of all films, so that none of them begins late. One that can't be shown holds up nothing.</summary>
    public IEnumerator Prepare(MapData stage)
    {
        main = stage.videoPlayer;
        stage.Object.GetAllBelow(films);
        foreach (var film in films)
        {
            if (film.IsPlaying || !film.Object.ActiveInScene)
                continue;
            film.Prepare();
            while (film.Alive() is { IsPrepared: false, Problem: null, Object.ActiveInScene: true })
                yield return null;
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

    /// <summary>After a jump nothing that ran before it makes sense.</summary>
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
            if (film.Alive() is { } shown && shown != main)
                shown.Seek(shown.Seconds - seconds);
    }
}
