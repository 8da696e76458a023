using Engine;

namespace Plinkrow;

/// <summary>Gives a picture one of several colours each time it appears.</summary>
public sealed class ChangeMaterialColor : Component
{
    public RoadPicture targetMaterial;
    public List<Colour> colors = [];

    public void ChangeColor() => targetMaterial.tint = Dice.Pick(colors);

    protected override void OnEnable() => ChangeColor();
}
