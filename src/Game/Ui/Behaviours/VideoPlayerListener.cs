/*
 * Detects a start by polling the video each frame, but takes the end from its onEnd callback.
 */
using Engine;

namespace LanternBeat.Ui;

/// <summary>Tells a scene when a video begins and ends.</summary>
public sealed class VideoPlayerListener : Component
{
    public Video videoPlayer;
    public SceneEvent OnVideoStart = new();
    public SceneEvent OnVideoStop = new();

    private bool isPlaying;

    protected override void OnStart() => videoPlayer.onEnd.Add(OnVideoStop.Invoke);

    protected override void OnUpdate()
    {
        if (!isPlaying && videoPlayer.IsPlaying)
            OnVideoStart.Invoke();
        // Once this falls back to false, the next start raises OnVideoStart again.
        isPlaying = videoPlayer.IsPlaying;
    }
}
