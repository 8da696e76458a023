using Engine;

namespace LanternBeat.Ui;

/// <summary>Swings around the place that the layout gives an interface object.</summary>
public sealed class MovingLopUI : Component
{
    /// <summary>Pixels.</summary>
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
