/*
 * Tests how animations exported as JSON become layers, sprites and frames. One test plays a packed
 * streamer in a scene; others build small animations with Read, which wraps the given elements
 * into a fixed timeline and passes it to MainAnimation.Init. From there they look at
 * LayerStateObjDICT, whose entries hold the renderer and the sprites by frame. The rest go
 * straight to AnimationReader or to the colour conversion, without a scene object.
 */
using System.Numerics;
using Engine;
using LanternBeat.Characters.Animate;
using Xunit;

namespace LanternBeat.Characters;

public class AtlasAnimationTests
{
    private readonly TestScene scene = new(Assets.Folder);

    [Fact]
    public void ThePackedOneMovesWithinTheLabelThatIsAskedFor()
    {
        var carps = scene.Add("Characters/atlas/CarpStreamer").Find<MainAnimation>()!;
        scene.Run(0.3f);
        var tail = carps.LayerStateObjDICT.Values.First(n => n.renderer?.picture?.Path.EndsWith("tail", StringComparison.Ordinal) == true).sceneObject;
        var before = tail.Position;
        scene.Run(0.3f);

        Assert.NotEqual(before, tail.Position);
        // Two runs of 0.3 s have passed, so the frame should be 0.6 times the frame rate, give or
        // take 1.5 frames for the steps.
        Assert.Equal(0.6f * carps.framerate, carps.currentFrame, 1.5f);
        Assert.Equal(["calm", "storm"], carps.FrameLevel);
        // The label "calm" covers frames 0 to 47 and "storm" 48 to 95, so the range below shows
        // that the player has left the first label and stays within the second.
        Assert.Equal((0, 47), (carps.loopStartFrame, carps.loopEndFrame));

        carps.Object.Need<AtlasPlayer>().Play("storm");
        scene.Run(3);
        Assert.InRange(carps.currentFrame, 48, 95);
    }

    /// <summary>
    /// The symbol "wave" has 12 frames and is placed for 30, from frame 10 on. A loop fills the 30,
    /// and so does a single frame that is held. Played once from firstFrame 4, which counts from 1,
    /// it has 12 - 4 + 1 = 9 frames left, so it is seen in frames 10 to 18. An unknown loop mode
    /// shows nothing.
    /// </summary>
    [Theory]
    [InlineData("movieclip", "loop", 0, 30)]
    [InlineData("graphic", "loop", 1, 30)]
    [InlineData("graphic", "playonce", 1, 12)]   // once through its own 12 frames
    [InlineData("graphic", "playonce", 4, 9)]
    [InlineData("graphic", "singleframe", 1, 30)]
    [InlineData("graphic", "unknown", 1, 0)]
    public void SymbolsRepeatAsTheyAreTold(string type, string loop, int firstFrame, int seen)
    {
        var animation = Read($$$"""
            {"SYMBOL_Instance": {"SYMBOL_name": "wave", "symbolType": "{{{type}}}", "loop": "{{{loop}}}", "firstFrame": {{{firstFrame}}}}}
            """);

        // If no layer got a renderer, the list is empty, which equals the empty range expected for
        // 0 frames.
        var frames = animation.LayerStateObjDICT.Values.SingleOrDefault(n => n.renderer is not null)?.spriteByFrame.Keys.Order().ToList() ?? [];
        Assert.Equal(Enumerable.Range(10, seen), frames);
    }

    [Fact]
    public void SpritesAreSeenOnlyWhileTheyLastAndTheLastElementIsInFront()
    {
        var animation = Read("""{"ATLAS_SPRITE_instance": {"name": "head"}}, {"ATLAS_SPRITE_instance": {"name": "tail"}}""");
        Sprite Sprite(string name) => animation.LayerStateObjDICT.Values.Single(n => n.name.EndsWith(name, StringComparison.Ordinal)).renderer!;

        animation.loopEndFrame = 60;
        animation.currentFrame = 20;
        // A time of 0 draws the frame that was just set without moving on. Frame 20 lies within
        // the elements' 10 to 39, and 45 lies after them.
        animation.UpdateTimeline(0);
        Assert.True(Sprite("tail").visible && Sprite("tail").order > Sprite("head").order);

        animation.currentFrame = 45;
        animation.UpdateTimeline(0);
        Assert.False(Sprite("tail").visible);
    }

    /// <summary>
    /// The first names a symbol that isn't in the dictionary, the second one without layers, the
    /// third one that contains itself and would be unfolded forever. Each has to fail while it is
    /// read, not during play.
    /// </summary>
    [Theory]
    [InlineData("""{"SYMBOL_Instance": {"SYMBOL_name": "missing", "symbolType": "movieclip"}}""")]
    [InlineData("""{"SYMBOL_Instance": {"SYMBOL_name": "still", "symbolType": "movieclip"}}""")]
    [InlineData("""{"SYMBOL_Instance": {"SYMBOL_name": "itself", "symbolType": "movieclip"}}""")]
    public void WhatWouldNeverEndIsRefused(string element) => Assert.Throws<InvalidDataException>(() => Read(element));

    [Fact]
    public void ShortKeysSayTheSame()
    {
        var file = AnimationReader.Read("""
            {"AN": {"SN": "main", "TL": {"L": [{"LN": "mask", "LT": "Clp", "FR": []}, {"LN": "a", "Clpb": "mask", "FR": [{"N": "go", "I": 2, "DU": 3, "E": [
              {"SI": {"SN": "s", "ST": "G", "LP": "SF", "FF": 4, "M3D": [1,0,0,0, 0,1,0,0, 0,0,1,0, 5,6,0,1], "color": {"M": "CA", "AM": 0.5}}}]}]}]}}, "MD": {"FRT": 30}}
            """);

        // The second layer is the one with content. Its duration is where its last frame ends:
        // index 2 + duration 3 = 5. The matrix lists 16 numbers with the movement in the last
        // four, which gives the position 5, 6, 0.
        var layer = file.Animation.Timeline.Layers[1];
        var placed = layer.Frames[0].Elements[0].Instance!;
        Assert.Equal(("mask", 5, SymbolKind.SingleFrame, 4, 30f), (layer.ClippedBy, layer.LayerDuration, placed.Kind, placed.FirstFrame, file.FrameRate));
        Assert.Equal(new Vector3(5, 6, 0), placed.Matrix!.ComputeDecomposedMat().Position);
        Assert.Equal(0.5f, placed.Color!.ToTransform().Multiplier.W);
    }

    /// <summary>
    /// A channel becomes value * multiplier + offset. At -0.5 white turns into 1 * 0.5 + 0 = 0.5,
    /// and at 0.5 black turns into 0 * 0.5 + 0.5 = 0.5 while white stays 1.
    /// </summary>
    [Theory]
    [InlineData(-0.5f, 0.5f, 0)]
    [InlineData(0.5f, 0.5f, 0.5f)]
    public void BrightnessDarkensOrWhitens(float brightness, float multiplier, float offset)
    {
        var colour = new Animate.Colour(ColourMode.Brightness) { Brightness = brightness }.ToTransform();

        Assert.Equal((multiplier, offset), (colour.Multiplier.X, colour.Offset.X));
    }

    /// <summary>An animation of 60 frames that shows something from frame 10 to 39.</summary>
    private MainAnimation Read(string elements)
    {
        const string Sprite = """{"ATLAS_SPRITE_instance": {"name": "head"}}""";
        // Three dollar signs let the single and double braces of the JSON stand as they are. Three
        // opening braces in a row would start an inserted value, so keep them apart when this text
        // is changed.
        string file = $$$"""
            {"ANIMATION": {"SYMBOL_name": "main", "TIMELINE": {"LAYERS": [{"Layer_name": "a", "Frames": [
               {"index": 0, "duration": 10}, {"index": 10, "duration": 30, "elements": [{{{elements}}}]}, {"index": 40, "duration": 20}]}]}},
             "SYMBOL_DICTIONARY": {"Symbols": [
               {"SYMBOL_name": "wave", "TIMELINE": {"LAYERS": [{"Frames": [{"index": 0, "duration": 12, "elements": [{{{Sprite}}}]}]}]}},
               {"SYMBOL_name": "itself", "TIMELINE": {"LAYERS": [{"Frames": [{"index": 0, "duration": 12, "elements": [
                 {"SYMBOL_Instance": {"SYMBOL_name": "itself", "symbolType": "movieclip"}}]}]}]}},
               {"SYMBOL_name": "still", "TIMELINE": {"LAYERS": []}}]}}
            """;
        var animation = scene.Add<MainAnimation>();
        string[] names = ["head", "tail"];
        // The pictures are found by name: "head" and "tail" are the names that the sprite elements
        // in these tests use.
        animation.Init(new("file", file), new("map", "{}"), null, [.. names.Select(n => Resources.Load<Picture>($"Characters/atlas/carp/{n}")!)]);
        return animation;
    }
}
