/*
 * Checks that a RunValue survives a change of scene, but returns to its default after
 * RunValue.ForgetAll or a new TestScene.
 */
using Engine;
using Xunit;

namespace LanternBeat.Core;

public class RunValueTests
{
    [Fact]
    public void AValueOutlivesItsSceneButNeitherTheProgressNorTheRunOfTheGame()
    {
        var chosen = new RunValue<string>("nothing");
        var scene = new TestScene(("Scenes/Next.xml", "<scene/>"));
        chosen.Value = "goldfish";

        scene.Enter("Next");
        Assert.Equal("goldfish", chosen.Value);

        RunValue.ForgetAll();
        Assert.Equal("nothing", chosen.Value);

        // Set again, so that the new scene has something to clear.
        chosen.Value = "goldfish";
        _ = new TestScene();
        Assert.Equal("nothing", chosen.Value);
    }
}
