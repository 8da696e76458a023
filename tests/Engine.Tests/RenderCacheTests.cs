/*
 * Checks that the pictures a GameRunner keeps of unchanging objects never show on the screen as a
 * difference. The scene has layers behind and in front of a bird that Run moves every frame, so
 * the layers can be kept while the bird can't. After each change, the surface is captured and
 * compared with what a new runner draws of the same scene. Other tests look at pictures that stay
 * covered for long and at frames that repeat the one before.
 */
using System.Numerics;
using System.Text;
using SkiaSharp;
using Xunit;

namespace Engine.Tests;

public sealed class RenderCacheTests : IDisposable
{
    private const float Frame = 1 / 60f;

    private readonly CpuSurface surface = new(240, 320);   // wider than the scene, so that the backdrop shows beside it
    private readonly TestScene scene = new(Assets.Folder);
    private readonly GameRunner game;
    private readonly Sprite wall, veil, sheet, badge;
    private readonly SceneObject bird, board;
    private readonly Text title;

    public RenderCacheTests()
    {
        Screen.Shape = Shape.Portrait;
        game = new(surface);
        wall = Show("#246", 1, 1080, 1920);
        veil = Show("#fa4", 0.5f, 900, 1600);
        Show("#fff", 0.3f, 700, 700).glow = true;
        // The one object that keeps moving. It splits the still ones into a group behind it and a
        // group in front, which can't share a kept picture.
        bird = Show("#f00", 1, 100, 100).Object;
        board = new SceneObject("Board", scene.Root);
        sheet = Show("#48f", 0.6f, 800, 900, board);
        badge = Show("#0c6", 0.7f, 600, 800, board);
        title = new SceneObject("Title", board).Add<Text>(static t => t.content = "Lanterns");
    }

    [Fact]
    public void WhatIsKeptLooksAsIfItWereDrawn()
    {
        (string Name, Action Change)[] changes =
        [
            ("nothing", static () => { }),
            ("the place of one", () => sheet.Object.LocalPosition.X += 0.3f),
            ("the place of all", () => board.LocalPosition.Y += 0.5f),
            ("a fade", () => board.Alpha = 0.5f),
            ("a tint", () => veil.tint = new(0.3f, 1, 0.5f)),
            ("a picture", () => badge.picture = Box("#f0f", 1)),
            ("a text", () => title.content = "Beat"),
            ("a clip", () => board.Add<ClipArea>(static c => (c.size, c.radius) = (new(4, 3), 40))),
            ("the order", () => sheet.order = 5),
            ("what fills the window", () => wall.tint = wall.tint with { A = 0.5f }),
            ("what is shown", () => badge.visible = false),
        ];
        // The changes add up: each case starts from the scene as the one before has left it.
        foreach (var (name, change) in changes)
        {
            // Long enough without a change for the still objects to be kept, so that the change
            // meets a filled cache.
            Run(RenderCache.StaticAfter * 2);   // some pictures are made again, because they are shown larger than they are
            // The name is part of the comparison only so that a failure tells which case it was.
            Assert.Equal((name, 2), (name, game.Cache.Count));   // one behind the bird, one in front of it

            change();
            Run(2);   // a new picture is loaded when it is first drawn
            // Has to be captured first, because DrawAnew draws onto the same surface.
            using var seen = surface.Capture();
            using var right = DrawAnew();
            // Blending in two steps rounds differently from blending in one, so each colour byte
            // may be off by 2 of 255.
            Assert.True(Differ(seen, right) <= 2, $"After a change of {name}, the picture is wrong by {Differ(seen, right)}");
        }
    }

    /// <summary>As below a popup, where everything must be there again at once.</summary>
    [Fact]
    public void WhatIsCoveredStaysLoaded()
    {
        var cover = Show("#123", 1, 1080, 1920);
        // 700 frames of half a second are 350 s of game time under the cover.
        Run(700, seconds: 0.5f);
        Assert.Equal(new SKColor(0x11, 0x22, 0x33), Middle());

        cover.visible = false;
        Run(1);
        // One frame after uncovering, the picture must be there already, with no time to load it
        // again.
        Assert.True(sheet.picture!.IsReady);
        Assert.NotEqual(new SKColor(0x11, 0x22, 0x33), Middle());

        SKColor Middle()
        {
            using var picture = surface.Capture();
            return picture.GetPixel(120, 160);
        }
    }

    [Fact]
    public void AFrameThatShowsNothingNewIsKnown()
    {
        // With the bird gone nothing moves, though Run still sets its place. Otherwise no frame
        // could equal the one before.
        bird.SetActive(false);
        Run(RenderCache.StaticAfter * 2);
        Assert.True(game.Cache.IsSame);

        title.content = "Beat";
        Run(1);
        Assert.False(game.Cache.IsSame);

        Run(RenderCache.StaticAfter * 2);
        var note = Show("#f0f", 1, 200, 200);
        Run(10);
        note.visible = false;   // only what is kept already is left
        Run(1);
        // The frame in which the note vanishes differs from the last, although nothing new is
        // drawn in it. Only the next one is the same.
        Assert.False(game.Cache.IsSame);
        Run(1);
        Assert.True(game.Cache.IsSame);
    }

    public void Dispose() => surface.Dispose();

    private static Picture Box(string colour, float alpha) => new(colour, Encoding.UTF8.GetBytes(
        $"""<svg width="100" height="100"><rect width="100" height="100" fill="{colour}" opacity="{alpha}"/></svg>"""));

    /// <summary>
    /// The largest difference of any single byte, so one wrong pixel is enough to fail. Both
    /// pictures must have the same size.
    /// </summary>
    private static int Differ(SKBitmap one, SKBitmap other)
    {
        ReadOnlySpan<byte> a = one.GetPixelSpan(), b = other.GetPixelSpan();
        int most = 0;
        for (int i = 0; i < a.Length; i++)
            most = Math.Max(most, Math.Abs(a[i] - b[i]));
        return most;
    }

    /// <summary>
    /// Width and height are in pixels and are turned into scene units here. Without a parent, the
    /// object goes directly below the root.
    /// </summary>
    private Sprite Show(string colour, float alpha, float width, float height, SceneObject? parent = null) =>
        new SceneObject(colour, parent ?? scene.Root).Add<Sprite>(s => (s.picture, s.size) = (Box(colour, alpha), new Vector2(width, height) / Screen.UnitPixels));

    private void Run(int frames, float seconds = Frame)
    {
        for (int i = 0; i < frames; i++)
        {
            // Seven places from 0 to 0.6, so two frames in a row within a run never show the bird
            // at the same one.
            bird.LocalPosition.X = i % 7 * 0.1f;
            game.Step(seconds);
            game.Finish();
            game.Draw();
        }
    }

    private SKBitmap DrawAnew()
    {
        // Starts with nothing kept. It never steps, so the scene stays as it was captured, and it
        // draws again until no picture is still loading.
        var other = new GameRunner(surface);
        do
        {
            other.Finish();
            other.Draw();
        }
        while (other.IsLoading);
        return surface.Capture();
    }
}
