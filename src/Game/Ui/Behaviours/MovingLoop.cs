using Engine;

namespace LanternBeat.Ui;

/// <summary>Moves its object from side to side around the middle of the world.</summary>
[ForStages]
public sealed class MovingLoop : Component
{
    /// <summary>Greatest distance from the middle in world units.</summary>
    public float range = 3;
    public float speed = 2;

    private float phase;

    protected override void OnEnable() => phase = Dice.Share / speed;

    protected override void OnUpdate()
    {
        float x = range * MathF.Cos((float)(Time.SinceScene + phase) * speed);
        Object.Position = Object.Position with { X = x };
    }
}
