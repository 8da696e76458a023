using System.Numerics;
using Engine;

namespace LanternBeat.Ui;

/// <summary>How things on a screen answer, with one call each.</summary>
public static class Gestures
{
    private static readonly Vector2 HeadShake = new(16, 0);

    /// <summary>No: it is locked, or can't be paid.</summary>
    public static void ShakeHead(this SceneObject o) => o.PunchPlace(HeadShake, 0.4f, vibrato: 7);

    /// <summary>Counts from the number that the text shows; the first one is simply there.</summary>
    public static void CountTo(this Text text, double number, float seconds = 0.6f) =>
        (text.Object.Get<NumberRunning>() ?? text.Object.Add<NumberRunning>(n => (n.text, n.isDotFormat) = (text, true))).CountTo(number, seconds);
}
