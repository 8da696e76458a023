/*
 * Ticks an AnimationTick over several animators and checks the state the last one ends in. A
 * trigger moves the lamp only if its machine names it, and flashOn only if the player's settings
 * allow flashes.
 */
using Engine;
using LanternBeat.Core;
using LanternBeat.Gameplay;
using Xunit;

namespace LanternBeat.Ui;

public class AnimationTriggerTests : FreshStores
{
    private const string Machine = """<machine><state name="Rest"/><state name="Lit" on="flashOn"/><state name="Jump" on="beat"/></machine>""";

    [Theory]
    [InlineData("flashOn", true, "Lit")]
    [InlineData("flashOn", false, "Rest")]   // some players can't bear it
    [InlineData("beat", false, "Jump")]
    [InlineData("nothing", true, "Rest")]
    public void OnlyThoseThatKnowTheTriggerMove(string trigger, bool hasFlashes, string expected)
    {
        var scene = new TestScene(("Lamp.machine.xml", Machine));
        Settings.isFlashLightEnable = hasFlashes;
        var lamp = scene.Add<Animator>(a => a.machine = Resources.Load<Machine>("Lamp"));
        var gone = scene.Add<Animator>(a => a.machine = Resources.Load<Machine>("Lamp"));
        // The lamp comes last, behind an animator that is destroyed between the two ticks and one
        // without a machine; a tick has to get past both.
        var tick = scene.Add<AnimationTick>(t => (t.animators, t.triggerName) = ([gone, scene.Add<Animator>(), lamp], trigger));
        tick.Tick(100);
        gone.Object.DestroyNow();
        tick.Tick(100);

        Assert.Equal(expected, lamp.StateName);
    }
}
