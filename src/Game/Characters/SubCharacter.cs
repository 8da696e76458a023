using Engine;

namespace LanternBeat.Characters;

/// <summary>Shadow of another character, visible only while it sings.</summary>
[ForStages]
public sealed class SubCharacter : Character
{
    private const float FadeSpeed = 4;   // change of alpha per second

    private readonly QELColor ownColour = new();   // a copy, because colours from files are shared

    /// <summary>Takes over the position, scale and colour of the main character, but not its alpha.</summary>
    public void CopyProperty(Character main)
    {
        (Object.Position, Object.LocalScale) = (main.Object.Position, main.Object.LocalScale);
        if (color is null || main.color is not { } other)
            return;
        (ownColour.r, ownColour.g, ownColour.b, ownColour.a, ownColour.time) = (other.r, other.g, other.b, color.a, color.time);
        SetColor(ownColour);
    }

    /// <summary>Shifts all renderers so that the highest gets this order.</summary>
    public override void SetSortingOrder(int order)
    {
        if (spriteRenderers.Count > 0)
            ShiftOrder(order - spriteRenderers.Max(static r => r.SortingOrder));
    }

    protected override void OnUpdate()
    {
        base.OnUpdate();
        if (IsIdle || curAnim.StartsWith("Idle", StringComparison.Ordinal) || curAnim.StartsWith("dance", StringComparison.Ordinal))
            SetAlpha(Math.Max(0, GetAlpha() - Time.Delta * FadeSpeed));
    }
}
