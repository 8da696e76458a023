/*
 * Checks triggers and event handlers in a bare TestScene, without a song. Delays pass only while
 * the scene runs, so the tests choose the seconds to land before or after a deadline. The managers
 * and handlers register themselves in static fields, and the tests destroy their objects to see
 * that these fields let go of them.
 */
using Engine;
using Xunit;

namespace LanternBeat.Gameplay;

public class TriggerTests
{
    private readonly TestScene scene = new();

    [Theory]
    [InlineData(0, 0, false, 1)]
    [InlineData(0.5f, 0.4f, false, 0)]
    [InlineData(0.5f, 0.6f, false, 1)]
    [InlineData(0.5f, 0.6f, true, 0)]   // disabled during the delay, so nothing is called
    public void ATriggerCallsAfterItsDelay(float delay, float seconds, bool isSwitchedOff, int expected)
    {
        int calls = 0;
        var trigger = scene.Add<LogicTrigger>(t => t.delayTime_5_3 = delay);
        trigger.OnTrigger.Add(() => calls++);

        trigger.Trigger();
        if (isSwitchedOff)
        {
            // Switching the trigger on again must not bring back the call that was waiting.
            trigger.SetActive(false);
            trigger.SetActive(true);
        }

        // Without a delay no frame runs at all, so Trigger itself must make the call.
        if (seconds > 0)
            scene.Run(seconds);

        Assert.Equal(expected, calls);
    }

    [Fact]
    public void TimesCountFromTheBeginningOfTheSceneAndOneManagerServesThemAll()
    {
        int calls = 0;
        var first = scene.Add<TimeLevelLoadTriggerManager>();
        scene.Add<TimeLevelLoadTriggerManager>();
        var action = scene.Add<LogicTrigger>();
        action.OnTrigger.Add(() => calls++);
        scene.Add<TimeMusicTrigger>(t => (t.timeTrigger, t.listTrigger, t.timeLevelLoadTriggerManager) = (0.5f, [action], first));

        scene.Run(0.4f);
        Assert.Equal((0, first), (calls, TimeLevelLoadTriggerManager.instance));
        // The scene is now at 1.4 s, well past 0.5 s, and the trigger has still fired only once.
        scene.Run(1);
        Assert.Equal(1, calls);

        first.Object.DestroyNow();
        Assert.Null(TimeLevelLoadTriggerManager.instance);
    }

    [Fact]
    public void NobodyAsksTheListenersOfAStageThatIsGone()
    {
        var events = scene.Add<DataEventHandler>();
        var dispatcher = scene.Add<Qel.EventHandler>();
        var later = scene.Add<Qel.EventHandler>();

        // The later handler has taken over, and the end of the older one must not clear it.
        dispatcher.Object.DestroyNow();
        Assert.Same(later, Qel.EventHandler.ins);

        later.Object.DestroyNow();
        events.Object.DestroyNow();
        Assert.Equal((null, null), (Qel.EventHandler.ins, DataEventHandler.ins));
    }
}
