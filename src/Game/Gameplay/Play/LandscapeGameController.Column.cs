using System.Numerics;
using Engine;

namespace LanternBeat.Gameplay;

// What stands between the lanes: the stage, and the numbers of the play.
public partial class LandscapeGameController
{
    private const float AboveDrums = 0.9f;

    /// <summary>What always lies over the stage, beside that which the play shows and hides.</summary>
    public List<SceneObject> numbers = [];

    public override Vector3 StageMiddle => Column.LocalPosition;

    private SceneObject Column => Field.Child("Column")!;

    /// <summary>Who taps the drums doesn't mean what stands on the stage behind them.</summary>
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
            if (bounds.Min.Y < drums && GetLanePress(x) >= 0)
                sprite.Object.Position += new Vector3(0, drums - bounds.Min.Y, 0);
        }
    }

    /// <summary>Everything is laid out for the first way to play, and moves between the lanes of the others.</summary>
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
