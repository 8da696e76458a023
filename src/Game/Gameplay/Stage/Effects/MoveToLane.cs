using System.Numerics;
using Engine;

namespace LanternBeat.Gameplay;

/// <summary>Moves its object to a lane or to another object.</summary>
[ForStages]
public sealed class MoveToLane : Component
{
    /// <summary>Duration of a movement in seconds.</summary>
    public float timeMove;

    public Ease ease = Ease.Linear;

    /// <summary>Axes along which it moves: those with a value above 0.</summary>
    public Vector3 isMoved = Vector3.UnitX;

    public void MoveToTarget(SceneObject place)
    {
        var (from, to) = (Object.Position, place.Position);
        Object.MoveInWorldTo(new(isMoved.X > 0 ? to.X : from.X, isMoved.Y > 0 ? to.Y : from.Y, isMoved.Z > 0 ? to.Z : from.Z), timeMove, ease);
    }

    /// <param name="lane">From 0 to 3.</param>
    public void MoveToLaneX(int lane)
    {
        if (GameController.THIS?.defaulBoxPos.ElementAtOrDefault(lane) is { } place)
            MoveToTarget(place);
    }
}
