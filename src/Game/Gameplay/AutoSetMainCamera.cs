using Engine;
using LanternBeat.Core;

namespace LanternBeat.Gameplay;

/// <summary>Lets a video fill the view of the play's camera, and move with it.</summary>
[ForStages]
public sealed class AutoSetMainCamera : Component
{
    public Video? videoPlayer;

    protected override void OnCreate()
    {
        if (videoPlayer is null || GameStatic.ins?.gameController.Alive()?.mainCamera is not { } camera)
            return;
        videoPlayer.Object.SetParent(camera.Object);
        videoPlayer.Object.LocalPosition = default;
        videoPlayer.size = new(2 * camera.HalfHeight * Camera.Aspect, 2 * camera.HalfHeight);
    }
}
