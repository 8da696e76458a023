/*
 * Checks how pieces of the interface react to the shape of the window and of the layout. The tests
 * build a TestScene from inline XML or from the assets folder, enter a scene and step it, because
 * components act on the layout only while the scene runs. They then read the result through the
 * static Scenes.Root, which holds the scene entered last. Two tests also resize the window while
 * the scene is running, and come back to the upright size at the end.
 */
using Engine;
using Xunit;

namespace LanternBeat.Ui;

public sealed class ScreenShapeTests
{
    /// <summary>What is laid out decides, not the mode that is played: a duel in a wide window is wide, too.</summary>
    [Theory]
    [InlineData("portrait", "Upright")]
    [InlineData("landscape", "Wide")]
    public void PiecesOfStagesFollowTheLayout(string layout, string shown)
    {
        var scene = new TestScene(("Scenes/Stage.xml", $"""
            <scene layout="{layout}">
              <object name="Row"><FitLeftPointToScreen leftPoint="#Mark"/><object name="Mark" at="-3 0"/></object>
              <object name="Upright"><ObjectEnableByScreenOrientation screenOrientationAvaiables="Portrait"/><ObjectEnableManager objectEnables="#Upright"/></object>
              <object name="Wide"><ObjectEnableByScreenOrientation screenOrientationAvaiables="LandscapeLeft"/><ObjectEnableManager objectEnables="#Wide"/></object>
            </scene>
            """));
        scene.Enter("Stage");
        scene.Step();

        // The expected list has a single name, so showing both pieces fails just as showing
        // neither does.
        Assert.Equal([shown], new[] { "Upright", "Wide" }.Where(static name => Scenes.Root.FindDescendant(name)!.IsActive));
        // Zero is the middle of the screen, so the left edge lies at minus half the layout's
        // width, converted from pixels to units. Row has to move until its Mark, 3 units to its
        // left, stands there.
        Assert.Equal(-Screen.Layout.X / 2 / Screen.UnitPixels, Scenes.Root.FindDescendant("Mark")!.Position.X, 3);
    }

    [Fact]
    public void KnobsAndOpenListsStayWhereTheyBelong()
    {
        var scene = new TestScene(Assets.Folder);
        scene.Enter("Widgets");
        scene.Step();
        var field = Scenes.Root.Find<DropDown>()!;
        var slider = Scenes.Root.Find<Slider>()!;
        field.Open();
        // The upright size comes twice, to catch a shift that remains after the wide one. The list
        // stays open throughout.
        foreach (var (width, height) in new[] { (1080, 1920), (1920, 1080), (1080, 1920) })
        {
            scene.Resize(width, height);
            scene.Run(0.5f);
            var apart = TestScene.Middle(field.panel) - TestScene.Middle(field.Object);
            // The panel is centred on its field and touches it, so their middles are half of both
            // heights apart. The absolute value allows the list to open upwards or downwards.
            Assert.Equal((0, (field.Object.Size.Y + field.panel.Size.Y) / 2), (apart.X, MathF.Abs(apart.Y)));
            // The knob is shifted from the middle of the slider: a value of 0.75 on a width of 400
            // gives 100, and 0.5 gives 0.
            Assert.Equal((slider.Value - 0.5f) * slider.Object.Size.X, slider.knob!.Shift.X);
        }
    }

    /// <summary>The window becomes wide during the song, and upright again.</summary>
    [Fact]
    public void APieceCanFollowTheWindow()
    {
        var scene = new TestScene(("Scenes/Stage.xml", """
            <scene layout="any">
              <object name="Still" at="1 0"><WidePlace at="2 0" scale="0.5"/></object>
              <object name="Follower" at="1 0"><WidePlace at="2 0" scale="0.5" follows="true"/></object>
            </scene>
            """));
        scene.Enter("Stage");
        Assert.Equal([(1, 1), (1, 1)], Places());

        scene.Resize(1920, 1080);
        scene.Step();
        // Only the piece with follows="true" takes the place and scale of its WidePlace after the
        // scene has begun.
        Assert.Equal([(1, 1), (2, 0.5f)], Places());

        scene.Resize(1080, 1920);
        scene.Step();
        Assert.Equal([(1, 1), (1, 1)], Places());

        static (float, float)[] Places() =>
            [.. new[] { "Still", "Follower" }.Select(static name => Scenes.Root.FindDescendant(name)!).Select(static o => (o.LocalPosition.X, o.LocalScale.X))];
    }
}
