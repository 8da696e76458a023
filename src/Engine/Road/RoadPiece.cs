namespace Engine;

/// <summary>Something seen by a <see cref="RoadView"/>. Those farther away are drawn first; the order of objects counts more.</summary>
public abstract class RoadPiece : Component
{
    public Colour tint = Colour.White;

    internal abstract void Draw(RoadPen pen);
}
