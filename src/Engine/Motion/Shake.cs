using System.Numerics;

namespace Engine;

/// <summary>Oscillates a value around its base, which others may change meanwhile, and ends on the base.</summary>
internal struct Shake
{
    public Vector3 Strength;
    public int Swings;
    public int Seed;

    /// <summary>Degrees by which each swing may deviate from a straight line back and forth.</summary>
    public float Randomness;
    public bool FadesOut;

    /// <summary>How far a punch swings to the other side, from 0 to 1; null for a shake.</summary>
    public float? Elasticity;

    /// <summary>The value without the shake.</summary>
    public Vector3 Base;
    /// <summary>The value that was set last; if it differs now, something else has changed it.</summary>
    public Vector3 Written;

    /// <param name="t">Elapsed part of the duration, from 0 to 1.</param>
    public readonly Vector3 At(float t)
    {
        float strength = FadesOut ? 1 - t : 1;
        if (Elasticity is { } back)
        {
            float wave = MathF.Sin(t * Swings * MathF.PI);
            return Strength * strength * (wave < 0 ? wave * back : wave);
        }

        float swing = t * Swings;
        int before = Math.Min((int)swing, Swings - 1);
        return Strength * strength * Vector3.Lerp(TurningPoint(before), TurningPoint(before + 1), Ease.InOutSine.At(swing - before));
    }

    /// <summary>Returns the offset at which a swing turns back, for a strength of 1. A shake begins and ends on its base.</summary>
    private readonly Vector3 TurningPoint(int swing)
    {
        if (swing == 0 || swing == Swings)
            return Vector3.Zero;
        float degrees = Seed + swing * 180 + (Noise(swing) * 2 - 1) * Randomness;
        var (up, right) = MathF.SinCos(degrees * MathF.PI / 180);
        return new(right, up, swing % 2 == 0 ? 1 : -1);
    }

    /// <summary>Returns a number from 0 to 1, always the same for the same swing.</summary>
    private readonly float Noise(int swing)
    {
        uint mixed = (uint)(Seed * 374761393 + swing * 668265263);
        mixed = (mixed ^ mixed >> 13) * 1274126177;
        return (mixed ^ mixed >> 16) / (float)uint.MaxValue;
    }
}

/// <summary>Starts shakes and punches. They add to other changes of the same value, and end where it would be without them.</summary>
public static class Shaking
{
    private static readonly object Position = new(), Rotation = new(), Scale = new();

    /// <param name="strength">Distance to the sides and up, in units, or in pixels on interfaces.</param>
    /// <param name="vibrato">Swings per second.</param>
    /// <param name="randomness">In degrees: 0 swings along one line, 90 in all directions.</param>
    /// <param name="fadeOut">Whether the shake grows weaker towards its end.</param>
    /// <param name="then">Called at the end.</param>
    public static Tween ShakePlace(this SceneObject o, Vector2 strength, float seconds, int vibrato = 10, float randomness = 90, bool fadeOut = true, Action? then = null) =>
        Begin(o, Position, new(strength, 0), seconds, vibrato, randomness, fadeOut, null, then);

    public static Tween ShakePlace(this SceneObject o, float strength, float seconds, int vibrato = 10, float randomness = 90, bool fadeOut = true, Action? then = null) =>
        o.ShakePlace(new Vector2(strength), seconds, vibrato, randomness, fadeOut, then);

    /// <summary>Swings by this many degrees to both sides.</summary>
    public static Tween ShakeTurn(this SceneObject o, float degrees, float seconds, int vibrato = 10, float randomness = 90, bool fadeOut = true, Action? then = null) =>
        o.ShakeTurn(new Vector3(0, 0, degrees), seconds, vibrato, randomness, fadeOut, then);

    public static Tween ShakeTurn(this SceneObject o, Vector3 degrees, float seconds, int vibrato = 10, float randomness = 90, bool fadeOut = true, Action? then = null) =>
        Begin(o, Rotation, degrees, seconds, vibrato, randomness, fadeOut, null, then);

    public static Tween ShakeScale(this SceneObject o, float strength, float seconds, int vibrato = 10, float randomness = 90, bool fadeOut = true, Action? then = null) =>
        Begin(o, Scale, new(strength, strength, 0), seconds, vibrato, randomness, fadeOut, null, then);

    /// <summary>Jumps by an offset and springs back.</summary>
    /// <param name="way">Offset of the jump.</param>
    /// <param name="seconds">Time until it rests.</param>
    /// <param name="vibrato">Swings per second.</param>
    /// <param name="elasticity">How far it swings to the other side, from 0 to 1.</param>
    /// <param name="then">Called at the end.</param>
    public static Tween PunchPlace(this SceneObject o, Vector2 way, float seconds, int vibrato = 10, float elasticity = 1, Action? then = null) =>
        Begin(o, Position, new(way, 0), seconds, vibrato, 0, true, elasticity, then);

    /// <summary>Adds to the scale, such as 0.1 for a tenth of the drawn size, and swings back.</summary>
    public static Tween PunchScale(this SceneObject o, float more, float seconds, int vibrato = 10, float elasticity = 1, Action? then = null) =>
        Begin(o, Scale, new(more, more, 0), seconds, vibrato, 0, true, elasticity, then);

    private static Tween Begin(
        SceneObject o, object value, Vector3 strength, float seconds, int vibrato, float randomness, bool fadeOut, float? elasticity, Action? then)
    {
        var tweens = Scenes.Runner.Tweens;
        var state = tweens.Begin(o, o, seconds, Ease.Linear, value);
        state.Shake = new()
        {
            Strength = strength,
            Swings = Math.Max(2, (int)MathF.Round(vibrato * seconds)),
            Randomness = randomness,
            FadesOut = fadeOut,
            Elasticity = elasticity,
            Seed = elasticity is null ? Dice.Next(360) : 0,
        };
        state.Then = then;
        state.Start = static s => s.Shake.Base = s.Shake.Written = Read(s);
        state.Apply = static (s, t) =>
        {
            if (Read(s) is var now && now != s.Shake.Written)
                s.Shake.Base = now;   // something else has changed it
            Write(s, s.Shake.Base + s.Shake.At(t));
            s.Shake.Written = Read(s);
        };
        state.Restore = static s =>
        {
            if (s.HasBegun && Read(s) == s.Shake.Written)
                Write(s, s.Shake.Base);
        };
        state.Finish = static s => ((Action?)s.Then)?.Invoke();
        return tweens.Go(state);
    }

    private static Vector3 Read(TweenState s)
    {
        var o = (SceneObject)s.Target;
        return s.Value == Position ? new(o.Shift, 0) : s.Value == Scale ? o.LocalScale : o.LocalRotation;
    }

    private static void Write(TweenState s, Vector3 value)
    {
        var o = (SceneObject)s.Target;
        if (s.Value == Position)
            o.Shift = new(value.X, value.Y);
        else if (s.Value == Scale)
            o.LocalScale = value;
        else
            o.LocalRotation = value;
    }
}
