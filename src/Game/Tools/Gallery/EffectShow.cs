/*
 * Starts effects that repeat without end and moves a few objects by hand. OnStart hands the
 * animations to the engine once, while OnUpdate works out the places of the rafts and the ball
 * anew in each frame.
 */
using System.Numerics;
using Engine;
using LanternBeat.Ui;

namespace LanternBeat.Tools;

/// <summary>Keeps the effects in the gallery moving.</summary>
public sealed class EffectShow : Component
{
    private const float RoadLength = 32;   // world units after which a raft comes again

    public SceneObject shaken, punched, turned, led;
    public Image bar;
    public NumberRunning coins;
    public Text typed;
    public SceneObject rafts, ball;

    /// <summary>Speed of the rafts in world units a second.</summary>
    public float speed = 5;

    protected override void OnStart()
    {
        shaken.Sequence(s => s.Append(shaken.ShakePlace(16, 0.6f)).Append(shaken.ShakeTurn(20, 0.6f)).Wait(0.8f)).Repeat();
        punched.Sequence(s => s.Append(punched.PunchScale(0.3f, 0.6f)).Wait(0.8f)).Repeat();
        turned.TurnTo(360, 4, Ease.Linear).Repeat();
        led.Sequence(s => s.Append(led.ShiftTo(new(0, 30), 0.3f)).Join(led.ScaleTo(1.2f, 0.3f)).Append(led.TintTo(new Colour(1, 0.8f, 0.4f), 0.4f)).Wait(0.3f))
            .Repeat(backAndForth: true);
        bar.fill = 0;
        bar.FillTo(1, 3, Ease.InOutSine).Repeat(backAndForth: true);
        coins.startRun(0, 100_000, 1000);
        typed.TypeOut(3).Repeat();
    }

    protected override void OnUpdate()
    {
        for (int i = 0; i < rafts.Children.Count; i++)
        {
            ref var place = ref rafts.Children[i].LocalPosition;
            place.Z -= speed * Time.Delta;
            // Adding the length instead of setting a fixed place keeps the overshoot, and so the
            // gaps between rafts: one at -6.1 goes on at 25.9.
            if (place.Z < -6)
                place.Z += RoadLength;
        }

        // The sine without its sign gives bounces: the height runs between 0.8 and 2.8 and is
        // lowest about every 1.05 seconds, while x swings between -1 and 1.
        ball.LocalPosition = new Vector3(MathF.Sin((float)Time.SinceScene), 0.8f + 2 * MathF.Abs(MathF.Sin((float)Time.SinceScene * 3)), 3);
    }
}
