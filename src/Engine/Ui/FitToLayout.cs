using System.Numerics;

namespace Engine;

/// <summary>Shrinks its object until it fits into the screen with all that it holds, as a tall popup must in landscape.</summary>
public sealed class FitToLayout : Component
{
    /// <summary>Free above and below, in pixels.</summary>
    public float margin = 60;

    private float factor = 1;

    protected override void OnStart() => Fit();

    protected override void OnAfterUpdate() => Fit();

    private void Fit()
    {
        float wanted = MathF.Min(1, (Screen.Canvas.Y - margin * 2) / MathF.Max(1, Object.Size.Y));
        if (wanted == factor)
            return;
        Object.LocalScale *= new Vector3(wanted / factor, wanted / factor, 1);   // what tweens make of it stays
        factor = wanted;
    }
}
