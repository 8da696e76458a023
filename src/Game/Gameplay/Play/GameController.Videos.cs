using System.Collections;
using Engine;

namespace LanternBeat.Gameplay;

// Films that a stage shows.
public partial class GameController
{
    private readonly List<Video> stageVideos = [];

    /// <summary>Decodes the first pictures of all films, so that none of them begins late. One that can't be shown holds up nothing.</summary>
    public virtual IEnumerator PreloadStageVideos()
    {
        mapData?.Object.GetAllBelow(stageVideos);
        foreach (var video in stageVideos)
        {
            if (video.IsPlaying || !video.Object.ActiveInScene)
                continue;
            video.Prepare();
            while (video.Alive() is { IsPrepared: false, Problem: null, Object.ActiveInScene: true })
                yield return null;
        }
    }

    private void PauseVideos()
    {
        foreach (var video in stageVideos)
            video.Alive()?.Pause();
    }

    private void PlayVideos()
    {
        foreach (var video in stageVideos)
            if (video.Alive() is { Problem: null, Object.ActiveInScene: true } shown)
                shown.Play();
    }

    /// <summary>After a jump nothing that ran before it makes sense, but for the main film, which follows the song.</summary>
    private void HideVideos()
    {
        foreach (var video in stageVideos)
        {
            if (video.Alive() is not { IsPlaying: true } shown || shown == mapData?.videoPlayer)
                continue;
            shown.Pause();
            shown.Object.SetActive(false);
        }
    }

    /// <summary>The stage's main film has the whole song as its time, and is wound with it.</summary>
    private void RewindVideos(float seconds)
    {
        foreach (var video in stageVideos)
            if (video.Alive() is { } shown && shown != mapData?.videoPlayer)
                shown.Seek(shown.Seconds - seconds);
    }
}
