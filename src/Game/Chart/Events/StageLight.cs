using Engine;

namespace LanternBeat.Chart;

/// <summary>Colours the scenery of the stage above it; who stands there keeps their own colours.</summary>
[ForStages]
public sealed class StageLight : Component
{
    /// <summary>Until the scenery has a new colour.</summary>
    public float seconds = 1.5f;

    /// <param name="colour">As in BFC8FF.</param>
    public void Shine(string colour)
    {
        if (Object.Parent is not { } stage || !Colour.TryParse("#" + colour, out var light))
            return;
        foreach (var layer in stage.Children)
            if (layer.Get<Parallax>() is not null)
                layer.TintTo(light, seconds);
    }
}
