using Engine;

namespace LanternBeat.Ui;

/// <summary>Swings from side to side around the middle of the world.</summary>
[ForStages]
public sealed class MovingLoop : Component
{
    /// <summary>Units.</summary>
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
