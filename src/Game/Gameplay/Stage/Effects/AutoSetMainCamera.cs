using Engine;

namespace LanternBeat.Gameplay;

/// <summary>Lets a video fill the view of the play's camera, and move with it.</summary>
[ForStages]
public sealed class AutoSetMainCamera : Component
{
    public Video? videoPlayer;

    protected override void OnCreate()
    {
        if (videoPlayer is null || GameController.THIS?.mainCamera is not { } camera)
            return;
        videoPlayer.Object.SetParent(camera.Object);
        videoPlayer.Object.LocalPosition = default;
        videoPlayer.size = new(2 * camera.HalfHeight * Camera.Aspect, 2 * camera.HalfHeight);
    }
}
