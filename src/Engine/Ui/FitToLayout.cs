using System.Numerics;

namespace Engine;

/// <summary>Scales its object down until it fits into the height of the screen, as for a tall popup in landscape.</summary>
public sealed class FitToLayout : Component
{
    /// <summary>Free space above and below, in pixels.</summary>
    public float margin = 60;

    private float factor = 1;

    protected override void OnStart() => Fit();

    protected override void OnAfterUpdate() => Fit();

    private void Fit()
    {
        float wanted = MathF.Min(1, (Screen.Canvas.Y - margin * 2) / MathF.Max(1, Object.Size.Y));
        if (wanted == factor)
            return;
        Object.LocalScale *= new Vector3(wanted / factor, wanted / factor, 1);   // keeps what tweens have made of the scale
        factor = wanted;
    }
}
