using System.Numerics;
using Engine;

namespace LanternBeat.Gameplay;

/// <summary>Keeps an object of the stage at an edge or a corner of the view.</summary>
[ForStages]
public sealed class WorldObjectPositionController : Component
{
    public ScreenAnchor anchor = ScreenAnchor.MIDDLE_CENTER;

    /// <summary>Distance from the edge in units. Positive values move the object left and down.</summary>
    public Vector2 offsetPosition;

    private Vector3 start;
    private Vector2 window;

    public void SetOffsetPosition(Vector2 offset) => offsetPosition = offset;

    public void OnUpdatePosition()
    {
        if (anchor == ScreenAnchor.MIDDLE_CENTER || GameController.THIS?.stageCamera is not { } camera)
            return;
        window = Screen.Window;
        var corner = new Vector2((int)anchor % 3 - 1, 1 - (int)anchor / 3) * window / Screen.Layout.Y * camera.UsualSize;   // without the current zoom
        bool isSide = (int)anchor % 3 != 1, isRow = (int)anchor / 3 != 1;
        Object.Position = new(isSide ? corner.X - offsetPosition.X : start.X, isRow ? corner.Y - offsetPosition.Y : start.Y, start.Z);
    }

    protected override void OnCreate() => start = Object.Position;

    protected override void OnUpdate()
    {
        if (window != Screen.Window)
            OnUpdatePosition();
    }
}

/// <summary>Places in the view. Their order is used: row by row, from the upper left.</summary>
public enum ScreenAnchor
{
    TOP_LEFT,
    TOP_CENTER,
    TOP_RIGHT,
    MIDDLE_LEFT,
    MIDDLE_CENTER,
    MIDDLE_RIGHT,
    BOTTOM_LEFT,
    BOTTOM_CENTER,
    BOTTOM_RIGHT,
}
