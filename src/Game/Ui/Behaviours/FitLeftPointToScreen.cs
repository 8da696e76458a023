using Engine;

namespace LanternBeat.Ui;

/// <summary>Scales an object of the stage so that <see cref="leftPoint"/> lies at the left edge of the screen.</summary>
[ForStages]
public sealed class FitLeftPointToScreen : Component
{
    public SceneObject leftPoint;

    /// <summary>Distance from this point to the edge, in world units before scaling.</summary>
    public float padding;

    protected override void OnStart()
    {
        float halfHeight = Scenes.Find<Camera>()?.HalfHeight ?? Screen.Layout.Y / 2 / Screen.UnitPixels;
        Object.LocalScale *= halfHeight * Camera.Aspect / (padding + MathF.Abs(leftPoint.Position.X));
    }
}
