using System.Numerics;
using Engine;

namespace LanternBeat.Gameplay;

// The column between the lanes, with the stage and the numbers.
public partial class LandscapeGameController
{
    private const float AboveDrums = 0.9f;

    /// <summary>Interface objects that move with the column, in addition to <see cref="GameUI.listStartGame"/>.</summary>
    public List<SceneObject> numbers = [];

    public override Vector3 StageMiddle => Column.LocalPosition;

    private SceneObject Column => Field.Child("Column")!;

    /// <summary>Moves tappable objects of the stage above the drums, so that a tap on a drum doesn't hit them.</summary>
    public override void ApplyMapLayers()
    {
        if (isNoteDownToUp)
            return;
        List<OnTapSprite> sprites = [];
        mapData!.Object.GetAllBelow(sprites, alsoInactive: false);
        float drums = mapCamera.ToWorld(mainCamera.ToScreen(tTapArea.Position + new Vector3(0, AboveDrums, 0))).Y;
        foreach (var sprite in sprites)
        {
            var bounds = sprite.boxCollider.Bounds;
            float x = mainCamera.ToWorld(mapCamera.ToScreen(new(bounds.Middle, 0))).X;
            if (bounds.Min.Y < drums && GetLanePress(x, side) >= 0)
                sprite.Object.Position += new Vector3(0, drums - bounds.Min.Y, 0);
        }
    }

    /// <summary>Moves stage and numbers between the lanes of the current control scheme. They are laid out for the first one.</summary>
    private void MoveColumn()
    {
        var from = fields[0].Child("Column")!.LocalPosition;
        background.LocalPosition.X += Column.LocalPosition.X - from.X;
        foreach (var piece in gameUI.listStartGame)
            Move(piece.Alive(), from.X);
        foreach (var piece in numbers)
            Move(piece, from.X);
        if (mapData?.Object.Child("Characters") is { } singers)
            singers.LocalScale = Column.LocalScale;
    }

    private void Move(SceneObject? piece, float from)
    {
        if (piece is null)
            return;
        float size = Column.LocalScale.X;
        float beside = piece.LocalPosition.X - from * Screen.UnitPixels;
        piece.Shift = new(Column.LocalPosition.X * Screen.UnitPixels + beside * size - piece.LocalPosition.X, 0);
        piece.LocalScale = new(size, size, 1);
    }
}
