using System.Numerics;
using Engine;
using LanternBeat.Ui;

namespace LanternBeat.Gameplay;

/// <summary>Lets the player move an object with a joystick, in the area between two corners.</summary>
[ForStages]
public sealed class PlayerMoveController : Component
{
    private const float StepsPerSecond = 60;

    public Joystick inputControl;
    public SceneObject target;

    /// <summary>Units per sixtieth of a second.</summary>
    public float moveSpeed = 5;

    public bool canMove = true;
    public SceneObject boundaryTransform1;
    public SceneObject boundaryTransform2;

    protected override void OnUpdate()
    {
        var way = inputControl.Direction;
        float longer = Math.Max(Math.Abs(way.X), Math.Abs(way.Y));
        if (!canMove || longer == 0)
            return;
        var (one, other) = (boundaryTransform1.Position, boundaryTransform2.Position);
        var wanted = target.Position + new Vector3(way / longer, 0) * moveSpeed * StepsPerSecond * Time.Delta;
        target.Position = Vector3.Clamp(wanted, Vector3.Min(one, other), Vector3.Max(one, other)) with { Z = target.Position.Z };
    }
}
