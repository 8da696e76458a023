using System.Numerics;
using Engine;

namespace LanternBeat.Ui;

public static class CanvasTouchUtil
{
    /// <summary>Where a touch lies on an interface.</summary>
    public static Vector3 TouchToCanvasPoint(Canvas canvas, int touchIndex) => canvas.Object.ToLocal(new(Input.Touches[touchIndex].Position, 0));
}
