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

        Assert.Equal([shown], new[] { "Upright", "Wide" }.Where(static name => Scenes.Root.FindDescendant(name)!.IsActive));
        Assert.Equal(-Screen.Layout.X / 2 / Screen.UnitPixels, Scenes.Root.FindDescendant("Mark")!.Position.X, 3);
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
        Assert.Equal([(1, 1), (2, 0.5f)], Places());

        scene.Resize(1080, 1920);
        scene.Step();
        Assert.Equal([(1, 1), (1, 1)], Places());

        static (float, float)[] Places() =>
            [.. new[] { "Still", "Follower" }.Select(static name => Scenes.Root.FindDescendant(name)!).Select(static o => (o.LocalPosition.X, o.LocalScale.X))];
    }
}
