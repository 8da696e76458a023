/*
 * Checks touches on a sprite and meetings of colliders in a bare TestScene, without a song.
 * Fingers are moved by hand through the scene, while detectors need frames to run before they
 * notice a new position. Results are gathered in a list of taps or in Counter triggers, so a
 * surplus call shows as much as a missing one.
 */
using System.Numerics;
using Engine;
using LanternBeat.Ui;
using Xunit;

namespace LanternBeat.Gameplay;

public class TappableTests
{
    private const float Pixels = Screen.UnitPixels;

    private readonly TestScene scene = new();

    [Fact]
    public void ASpriteFollowsTheFingerThatPressedIt()
    {
        var sprite = new SceneObject("Star", scene.Root);
        var box = sprite.Add<BoxCollider>(b => b.size = Vector2.One);
        var star = sprite.Add<OnTapSprite>(s => s.boxCollider = box);
        var taps = new List<string>();
        star.onTap.Add(() => taps.Add("down"));
        star.onTapUp.Add(() => taps.Add("up"));

        scene.Move(TouchPhase.Began, new(300, 0), finger: 1);   // beside it
        scene.Move(TouchPhase.Began, Vector2.Zero, finger: 2);
        // Finger 1 never pressed the sprite, so lifting it must not release what finger 2 holds.
        scene.Move(TouchPhase.Ended, new(300, 0), finger: 1);
        Assert.True(star.isPressed);
        scene.Move(TouchPhase.Cancelled, Vector2.Zero, finger: 2);
        Assert.Equal(["down", "up"], taps);

        scene.Move(TouchPhase.Began, Vector2.Zero, finger: 3);
        scene.Move(TouchPhase.Moved, new(Pixels, 0), finger: 3);   // slides off
        // Coming back without a new touch does not press again, so the list stays at four entries.
        scene.Move(TouchPhase.Moved, Vector2.Zero, finger: 3);
        Assert.Equal(["down", "up", "down", "up"], taps);
    }

    [Fact]
    public void DetectorsFireOnceEachTimeTheyMeet()
    {
        var fired = new Counter[2];
        var star = AddDetector("star", "boat", out fired[0]);
        // No detector is called "moon", so this one must stay at 0 although the star touches it.
        AddDetector("boat", "moon", out fired[1]);

        // Boxes one unit wide meet at 0.5, still touch at 0.4, part at 3 and meet again at 0,
        // which makes two.
        foreach (float x in new[] { 3f, 0.5f, 0.4f, 3f, 0f })
        {
            star.LocalPosition.X = x;
            scene.Run(0.1f);
        }

        Assert.Equal((2, 0), (fired[0].Times, fired[1].Times));
    }

    private SceneObject AddDetector(string id, string reactsTo, out Counter counter)
    {
        var o = new SceneObject(id, scene.Root);
        o.LocalPosition.X = id == "star" ? 3 : 0;
        var box = o.Add<BoxCollider>(b => b.size = Vector2.One);
        // A lambda cannot capture an out parameter, hence the local.
        var added = counter = o.Add<Counter>();
        o.Add<UIColliderDetector>(d => (d.boxCollider, d.myID, d.otherIDs, d.triggers) = (box, id, [reactsTo], [added]));
        return o;
    }

    private sealed class Counter : DoTrigger
    {
        public int Times { get; private set; }

        public override void Trigger() => Times++;
    }
}
