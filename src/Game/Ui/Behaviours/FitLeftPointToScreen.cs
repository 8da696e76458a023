using Engine;

namespace LanternBeat.Ui;

/// <summary>Grows or shrinks an object of the world until its marker lies on the left edge of the screen.</summary>
[ForStages]
public sealed class FitLeftPointToScreen : Component
{
    /// <summary>The marker.</summary>
    public SceneObject leftPoint;

    /// <summary>Units.</summary>
    public float padding;

    protected override void OnStart()
    {
        float halfHeight = Scenes.Find<Camera>()?.HalfHeight ?? Screen.Layout.Y / 2 / Screen.UnitPixels;
        float ratio = CanvasHelper.isLandscape ? 1 / Camera.Aspect : Camera.Aspect;
        Object.LocalScale *= halfHeight * ratio / (padding + MathF.Abs(leftPoint.Position.X));
    }
}
