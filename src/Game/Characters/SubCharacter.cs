using Engine;

namespace LanternBeat.Characters;

/// <summary>The shadow of another character, seen only while it sings.</summary>
[ForStages]
public sealed class SubCharacter : Character
{
    private const float FadeSpeed = 4;   // a second

    private readonly QELColor ownColour = new();   // since files are shared

    /// <summary>Stands where the other stands, in its colour.</summary>
    public void CopyProperty(Character main)
    {
        (Object.Position, Object.LocalScale) = (main.Object.Position, main.Object.LocalScale);
        if (color is null || main.color is not { } other)
            return;
        (ownColour.r, ownColour.g, ownColour.b, ownColour.a, ownColour.time) = (other.r, other.g, other.b, color.a, color.time);
        SetColor(ownColour);
    }

    /// <summary>The highest renderer gets this order.</summary>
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
