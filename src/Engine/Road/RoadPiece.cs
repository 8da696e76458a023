namespace Engine;

/// <summary>Base of everything that a <see cref="RoadView"/> shows. Pieces are drawn by the order of their objects, then from far to near.</summary>
public abstract class RoadPiece : Component
{
    public Colour tint = Colour.White;

    internal abstract void Draw(RoadPen pen);
}
