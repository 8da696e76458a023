using System.Numerics;
using Engine;

namespace LanternBeat.Ui;

/// <summary>Small animations with which objects react to the player.</summary>
public static class Gestures
{
    private static readonly Vector2 HeadShake = new(16, 0);

    /// <summary>Shakes an object to say no, for example because it is locked or too expensive.</summary>
    public static void ShakeHead(this SceneObject o) => o.PunchPlace(HeadShake, 0.4f, vibrato: 7);

    /// <summary>Counts from the number shown to a new one. The first number appears without counting.</summary>
    public static void CountTo(this Text text, double number, float seconds = 0.6f) =>
        (text.Object.Get<NumberRunning>() ?? text.Object.Add<NumberRunning>(n => (n.text, n.isDotFormat) = (text, true))).CountTo(number, seconds);
}
