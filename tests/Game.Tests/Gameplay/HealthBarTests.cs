/*
 * Checks the arithmetic of HealthBar, with its limits and its death callback, and what the bar
 * shows. The arithmetic needs only a bare component with at most 30 health, which Add makes; the
 * display needs the real prefab under a canvas and a second of frames to settle.
 */
using Engine;
using Xunit;

namespace LanternBeat.Gameplay;

public class HealthBarTests
{
    private int deaths;

    /// <summary>
    /// Taking 5 from 12 would give 7, but the floor of 10 holds. A floor of -1 still ends at 0,
    /// with one death.
    /// </summary>
    [Theory]
    [InlineData(12, 5, 10, 10)]
    [InlineData(8, 5, 10, 8)]      // below the floor already
    [InlineData(29, -3, 0, 30)]    // heals, but not beyond the most
    [InlineData(15, 999, -1, 0, 1)]
    [InlineData(1, 1, 0, 0, 1)]
    public void DamageStopsAtTheFloor(float health, float amount, int floor, float expected, int expectedDeaths = 0)
    {
        var bar = Add(health);

        bar.Decrease(amount, floor);

        Assert.Equal((expected, expectedDeaths), (bar.currentHealth, deaths));
    }

    [Fact]
    public void HealingFollowsItsRatioAndNeverKills()
    {
        var bar = Add(10);

        bar.ChangeHealthIncreaseRatio(0.5f);
        bar.Increase(1);
        Assert.Equal(10.5f, bar.currentHealth);
        // Adds 1.5 here and not 10, so the argument is not a plain amount of health.
        bar.RefillHealth(10);
        Assert.Equal(12, bar.currentHealth);
        // A lower maximum cuts 12 down to 8 without counting as a death.
        bar.SetMaxHealth(8);
        Assert.Equal((8, 0), (bar.currentHealth, deaths));
    }

    [Fact]
    public void TheBarFollowsAlsoWithoutAnyHealthToShow()
    {
        var scene = new TestScene(Assets.Folder);
        var canvas = new SceneObject("Canvas", scene.Root);
        canvas.Add<Canvas>();
        var bar = Resources.Load<SceneObject>("Gameplay/Hud/HealthBar")!.Clone(canvas).Need<HealthBar>();
        (bar.MAX_HEALTH, bar.currentHealth) = (0, 0);
        bar.UpdateBar(true);
        scene.Run(1);
        // A share of 0 out of 0 must come out as 0, not as an invalid number.
        Assert.Equal(0, bar.ShownShare);

        (bar.MAX_HEALTH, bar.currentHealth) = (40, 30);
        bar.UpdateBar(true);
        scene.Run(1);

        // 30 of 40 is a share of 0.75; the image fills the rest, 0.25.
        Assert.Equal((0.75f, 0.25f), (bar.ShownShare, bar.fillImage!.fill));
        Assert.True(bar.iconSlider!.Shift.X < 0, "More health pushes the faces to the left.");
    }

    private HealthBar Add(float health)
    {
        var bar = new TestScene().Add<HealthBar>(b => (b.MAX_HEALTH, b.currentHealth) = (30, health));
        bar.onDie.Add(() => deaths++);
        return bar;
    }
}
