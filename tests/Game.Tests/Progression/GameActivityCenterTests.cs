/*
 * Checks how GameActivityCenter hands pushed activities to registered handlers. Pushing only
 * queues an activity; delivery happens when the scene steps, to the handlers whose HandlesActivity
 * attribute names a fitting type. The nested handlers note what they receive in Taken, which the
 * tests compare after a number of steps. The center is a shared instance, so the order of pushing,
 * registering and stepping decides each outcome.
 */
using Engine;
using LanternBeat.Gameplay;
using Xunit;

namespace LanternBeat.Progression;

public class GameActivityCenterTests
{
    private readonly TestScene scene = new();

    private static GameActivityCenter Center => GameActivityCenter.Instance;

    [Fact]
    public void WhatNobodyTakesWaitsUnlessItIsALostPlay()
    {
        var (won, lost) = (new FinishedSongActivity(new()), new GameResultActivity(new()));
        Center.PushActivity(won);
        Center.PushActivity(won);
        Center.PushActivity(lost);
        scene.Step();   // no handler is registered yet
        var late = new Achievements();
        // Challenges accepts neither waiting activity, so its arrival must not use them up.
        Center.Register(new Challenges());
        scene.Step();
        Center.Register(late);
        Center.Register(late);
        scene.Step();
        scene.Step();

        // The won play was pushed twice, the handler registered twice and the scene stepped twice,
        // yet it arrives once. The lost play was dropped in the step without handlers.
        Assert.Equal([won], late.Taken);
    }

    [Fact]
    public void AHandlerThatFailsHoldsNobodyUp()
    {
        var handler = new Achievements { Fails = true };
        var other = new Achievements();
        Center.Register(handler);
        Center.Register(other);
        Center.PushActivity(new FinishedSongActivity(new()));
        Center.PushActivity(new ActionEventActivity(new() { eventId = "1" }));
        scene.Step();
        scene.Step();

        Assert.Equal((2, 2), (handler.Taken.Count, other.Taken.Count));
    }

    [Fact]
    public void WhatAHandlerPushesComesInTheNextFrame()
    {
        var challenge = new Challenges();
        var screen = new ChallengeScreen();
        Center.Register(challenge);
        Center.Register(screen);
        Center.PushActivity(new ChallengeFinishedActivity(new()));
        scene.Step();
        // In the first step Challenges answers with a new ChallengeActivity, which must wait for
        // the second.
        int atOnce = screen.Taken.Count;
        scene.Step();
        int later = screen.Taken.Count;
        Center.Unregister(screen);
        Center.PushActivity(new ChallengeFinishedActivity(new()));
        scene.Step();
        // The second ChallengeActivity is still waiting, as its screen was unregistered.
        // Forgetting it keeps the count at 1 when the screen returns.
        Center.ForgetChallenges();
        Center.Register(screen);
        scene.Step();

        Assert.Equal((0, 1, 1), (atOnce, later, screen.Taken.Count));
    }

    private abstract class Handler : IGameActivityHandler
    {
        public string Id { get; } = Guid.NewGuid().ToString();

        public List<IGameActivity> Taken { get; } = [];

        public virtual void Handle(IGameActivity activity) => Taken.Add(activity);
    }

    [HandlesActivity(typeof(FinishedSongActivity), typeof(GameResultActivity), typeof(ActionEventActivity))]
    private sealed class Achievements : Handler
    {
        public bool Fails { get; init; }

        public override void Handle(IGameActivity activity)
        {
            // Noted before the throw, so Taken also counts deliveries that fail.
            base.Handle(activity);
            if (Fails)
                throw new InvalidOperationException("Achievement id is not assigned!");
        }
    }

    [HandlesActivity(typeof(ChallengeActivity))]
    private sealed class ChallengeScreen : Handler;

    [HandlesActivity(typeof(ChallengeFinishedActivity))]
    private sealed class Challenges : Handler, IChallenge
    {
        public override void Handle(IGameActivity activity) => Center.PushActivity(new ChallengeActivity(this, new()));

        public bool Check(IGameActivity activity) => false;

        public bool IsBroken(PlayResultRecord record) => true;
    }
}
