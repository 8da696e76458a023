/*
 * Checks a chain of tweens and the shake and punch effects by stepping a scene by hand and reading
 * the object's position after each step. The callbacks write to a shared log, so order and number
 * of calls are compared as one string.
 */
using System.Numerics;
using Xunit;

namespace Engine.Tests;

public class SequenceTests
{
    private readonly TestScene scene = new();
    private readonly SceneObject o;
    private readonly List<string> log = [];

    public SequenceTests() => o = new SceneObject("o", scene.Root);

    /// <summary>Moves to 10 in 0.2 s, waits 0.1 s, moves back in 0.1 s; beside the first move it fades.</summary>
    [Theory]
    [InlineData("once", "5 10 10 0 0 0", "a end")]
    [InlineData("again", "5 10 10 0 5 10", "a each")]
    [InlineData("back and forth", "5 10 10 0 10 10", "a each a")]
    [InlineData("completed", "5 0 0 0 0 0", "a end")]
    [InlineData("stopped", "5 5 5 5 5 5", "")]
    public void RunsInOrder(string how, string places, string calls)
    {
        // The whole chain lasts 0.4 s, and the call sits at 0.25 s, within the wait. Played
        // backwards from 0.4 s, it passes that point again at 0.55 s, which gives the second "a"
        // in "a each a".
        var tween = o.Sequence(
            s => s.Append(o.MoveXTo(10, 0.2f, Ease.Linear)).Join(o.FadeTo(0, 0.1f))
                .Wait(0.1f).Call(0.25f, () => log.Add("a")).Append(o.MoveXTo(0, 0.1f, Ease.Linear)),
            () => log.Add("end"));
        if (how is "again" or "back and forth")
            tween.Repeat(backAndForth: how != "again", each: () => log.Add("each"));

        var seen = new List<float>();
        for (int i = 0; i < 6; i++)
        {
            scene.Step(0.1f);
            seen.Add(MathF.Round(o.LocalPosition.X, 3));
            if (i == 0 && how == "completed")
                tween.Complete();
            if (i == 0 && how == "stopped")
                Tweens.Stop(o);
        }

        Assert.Equal(places, string.Join(' ', seen));
        Assert.Equal(calls, string.Join(' ', log));
    }

    [Fact]
    public void ANewerChangeTakesOverOnlyWhatRuns()
    {
        o.Sequence(s => s.Append(o.MoveXTo(10, 0.2f, Ease.Linear)).Append(o.MoveXTo(0, 0.1f, Ease.Linear)));
        scene.Step(0.1f);
        // Replaces only the first move, which is at 5 now. The appended one still starts at 0.2 s
        // and goes from -4 to 0, so it is at -2 by 0.25 s.
        o.MoveXTo(-4, 0);

        scene.Step(0.05f);
        Assert.Equal(-4, o.LocalPosition.X);
        scene.Step(0.1f);   // half-way back, from where it is
        Assert.Equal(-2, o.LocalPosition.X, 0.001f);
    }

    [Theory]
    [InlineData("shake", 0)]
    [InlineData("punch", 0)]
    [InlineData("stopped", 0)]
    [InlineData("moved meanwhile", 7)]
    public void AShakeEndsAtRest(string how, float rest)
    {
        Dice.Seed(1);
        var tween = how == "punch" ? o.PunchPlace(new(3, 0), 0.5f) : o.ShakePlace(3, 0.5f);
        float farthest = 0;
        for (int i = 0; i < 40; i++)
        {
            scene.Step();
            farthest = MathF.Max(farthest, MathF.Abs(o.LocalPosition.X));
            if (i == 10 && how == "stopped")
                tween.Stop();
            if (i == 10 && how == "moved meanwhile")
                o.LocalPosition = new(7, 0, 0);
        }

        Assert.InRange(farthest, 1, 10);
        // Compared without tolerance, as no remainder of the shake may stay. A place set meanwhile
        // survives: the end is 7, not the place where the shake began.
        Assert.Equal(new Vector3(rest, 0, 0), o.LocalPosition);
    }
}
