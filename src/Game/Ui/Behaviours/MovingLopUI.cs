using Engine;

namespace LanternBeat.Ui;

/// <summary>Lets an interface object swing around the place that its layout gives it.</summary>
[ForStages]
public sealed class MovingLopUI : Component
{
    /// <summary>Pixels to either side.</summary>
    public float range = 3;
    public float speed = 2;
    public bool isHorizontal = true;

    private float phase;

    protected override void OnEnable() => phase = Dice.Share / speed;

    protected override void OnUpdate()
    {
        float shift = range * MathF.Cos((float)(Time.SinceScene + phase) * speed);
        Object.Shift = isHorizontal ? new(shift, Object.Shift.Y) : new(Object.Shift.X, shift);
    }
}
