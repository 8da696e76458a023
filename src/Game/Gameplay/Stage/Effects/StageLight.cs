using Engine;

namespace LanternBeat.Gameplay;

/// <summary>Colours the scenery of the stage that contains it. Characters keep their own colours.</summary>
[ForStages]
public sealed class StageLight : Component
{
    /// <summary>Duration of the change to a new colour.</summary>
    public float seconds = 1.5f;

    /// <param name="colour">Six hexadecimal digits, such as BFC8FF.</param>
    public void Shine(string colour)
    {
        if (Object.Parent is not { } stage || !Colour.TryParse("#" + colour, out var light))
            return;
        foreach (var layer in stage.Children)
            if (layer.Get<Parallax>() is not null)
                layer.TintTo(light, seconds);
    }
}
