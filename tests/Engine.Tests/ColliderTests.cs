using System.Numerics;
using Xunit;

namespace Engine.Tests;

public class ColliderTests
{
    private readonly TestScene scene = new(("Boxes.xml", """
        <object>
          <object name="Back" at="1 0"><BoxCollider size="4 4"/></object>
          <object name="Turned" at="1 0" turn="45" scale="1 1 0"><BoxCollider size="2 2"/></object>
          <object name="Front" at="0 0" order="3"><BoxCollider size="1 1" offset="1 0"/></object>
          <object name="Asleep" active="false"><BoxCollider size="9 9"/></object>
          <object name="Tile" at="0 0 9" layer="Map"><BoxCollider size="2 2" depth="1"/></object>
        </object>
        """));

    public ColliderTests() => scene.Add("Boxes");

    [Theory]
    [InlineData(1, 0, "Front Turned Back")]
    [InlineData(1, 1.3f, "Turned Back")]
    [InlineData(1.9f, 0.9f, "Back")]
    [InlineData(3.5f, 0, "")]
    public void APointFindsAllFromFrontToBack(float x, float y, string expected)
    {
        var hits = new List<BoxCollider>();
        Colliders.At(new(x, y), hits, Layers.Default);
        Assert.Equal(expected, string.Join(' ', hits.Select(h => h.Object.Name)));
    }

    [Fact]
    public void SpheresFindBoxesWithDepth()
    {
        Assert.Equal((true, false), (Colliders.InSphere(new(0, 1.4f, 9), 0.5f, Layers.Map) is not null, Colliders.InSphere(new(0, 1.6f, 9), 0.5f, Layers.Map) is not null));
    }

    [Theory]
    [InlineData(0.1f)]
    [InlineData(0.02f)]
    public void ABodyFliesIntoWhatWaitsForIt(float frame)
    {
        var ball = new SceneObject("Ball", scene.Root) { Tag = "Player" };
        ball.Add<BoxCollider>(b => (b.size, b.depth) = (new(1), 1));
        var body = ball.Add<Body>(b => b.velocity = new(2, 0, 1));
        string taken = "";
        foreach (var (name, place, tag) in new[] { ("star ", new Vector3(1, -1.2f, 0.5f), "Player"), ("deep ", new(1, -1.2f, 3), "Player"), ("other ", new(1, -1.2f, 0.5f), "Stone") })
        {
            var star = new SceneObject(name, scene.Root) { LocalPosition = place };
            star.Add<BoxCollider>(b => (b.size, b.depth) = (new(1), 1));
            star.Add<Sensor>(s => s.tag = tag).onEnter.Add(_ => taken += name);
        }

        scene.Step(frame);
        Assert.Equal(Vector3.Zero, ball.Position);   // other bodies still hold it
        body.free = true;
        for (float time = 0; time < 0.999f; time += frame)
            scene.Step(frame);

        Assert.InRange((ball.Position - new Vector3(2, -4.905f, 1)).Length(), 0, 0.001f);
        Assert.Equal("star ", taken);
    }

    [Fact]
    public void BoundsFollowSizeAndTurn()
    {
        var turned = Scenes.Root.Find<BoxCollider>()!.Object.Parent!.Child("Turned")!.Need<BoxCollider>().Bounds;
        Assert.Equal((2.828f, 1), (MathF.Round(turned.Size.X, 3), MathF.Round(turned.Middle.X, 3)));
    }
}
