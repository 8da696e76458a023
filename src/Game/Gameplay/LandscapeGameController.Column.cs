using Engine;

namespace LanternBeat.Gameplay;

// What stands between the lanes: the stage, and the numbers of the play.
public sealed partial class LandscapeGameController
{
    /// <summary>What always lies over the stage, beside that which the play shows and hides.</summary>
    public List<SceneObject> numbers = [];

    private SceneObject Column => Field.Child("Column")!;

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
