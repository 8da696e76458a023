using System.Numerics;
using Engine;

namespace LanternBeat.Gameplay;

/// <summary>Shakes now and then, as if something were inside.</summary>
[ForStages]
public sealed class ShakeRandom : Component
{
    private const int Times = 1000;

    // Limits for the seconds between two shakes, which are chosen once at random.
    public float minTime = 3, maxTime = 6;

    public float timeShake = 1;

    /// <summary>Strength of a shake in degrees.</summary>
    public Vector3 strengthRotate = new(0, 0, 70);

    protected override void OnStart()
    {
        float wait = Dice.Range(minTime, maxTime);
        this.Sequence(shakes => shakes.Wait(wait).Append(Object.ShakeTurn(strengthRotate, timeShake))).Repeat(Times - 1);
    }
}
