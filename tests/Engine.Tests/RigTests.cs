/*
 * Draws a small cat from an SVG and a file of poses and tells its state by the colour of single
 * pixels. Every part has a colour of its own, so a pixel shows whether the body, an open or closed
 * eye, or the tail covers that point. See moves time on, draws and reads one pixel, so the tests
 * are sequences of looks at chosen points and times.
 */
using SkiaSharp;
using Xunit;

namespace Engine.Tests;

public sealed class RigTests : IDisposable
{
    private static readonly SKColor Skin = SKColors.White, Open = SKColors.Lime, Closed = SKColors.Blue, Tail = SKColors.Red;

    private readonly TestScene scene = new(
        ("Cat.svg", """
            <svg xmlns="http://www.w3.org/2000/svg" width="100" height="100">
              <g id="tail" data-pivot="20,50"><path fill="#f00" d="M10 0h20v50h-20z"/></g>
              <g id="cat" data-pivot="70,100"><path fill="#fff" d="M50 0h50v100h-50z"/>
                <g id="eyes-open"><path fill="#0f0" d="M60 10h30v20h-30z"/></g>
                <g id="eyes-closed"><path fill="#00f" d="M60 10h30v20h-30z"/></g>
              </g>
            </svg>
            """),
        ("poses.json", """
            {"Cat": {"size": [100, 100], "feet": [50, 50], "poses": {
              "idle": {"eyes": "open"}, "sing": {"eyes": "none", "tail": {"rotate": -90}, "cat": {"y": 30}}}}}
            """),
        ("Cat.xml", """<object><Rig data="./Cat"/></object>"""));

    private readonly CpuSurface surface = new(1080, 1920);
    private readonly GameRunner game;
    private readonly Rig rig;

    public RigTests()
    {
        game = new(surface);
        rig = scene.Add("Cat").Need<Rig>();
        for (int i = 0; i < 90; i++)
            See(0, 0, 1 / 30f);   // until every picture has been shown once
    }

    public void Dispose() => surface.Dispose();

    [Fact]
    public void OpenEyesBlinkNowAndThen()
    {
        // 150 looks over 5 s at the middle of the eyes, which cover 60 to 90 across and 10 to 30
        // down.
        var seen = Enumerable.Range(0, 150).Select(_ => See(75, 20, 1 / 30f)).ToList();

        Assert.InRange(seen.Count(colour => colour == Closed), 2, 10);
        // Each look finds one of the two eyes, so there is no frame between them in which the bare
        // skin shows.
        Assert.Equal(150, seen.Count(colour => colour == Closed || colour == Open));
        rig.Show("sing", 0);
        // Singing moves the cat down by 30, so 55 is where 25 was, inside the eyes. With the eyes
        // set to "none", only skin may show there.
        Assert.All(Enumerable.Range(0, 150), _ => Assert.Equal(Skin, See(75, 55, 1 / 30f)));
    }

    [Fact]
    public void WhatHangsLooseArrivesLater()
    {
        See(20, 20, 0.1f);
        rig.Show("sing", 0.06f);

        // The body now begins at 30 instead of 0, so the point at 10 is bare.
        Assert.NotEqual(Skin, See(75, 10, 0.07f));   // the body is there already
        // No time passes here, so this is the same moment as the line above.
        Assert.Equal(Tail, See(19, 40, 0));
        // Turned by 90 degrees about (20, 50), the tail covers only heights 40 to 60 and has left
        // the point at 25.
        Assert.NotEqual(Tail, See(19, 25, 0.4f));
    }

    /// <param name="x">Position in the drawing, like <paramref name="y"/>.</param>
    /// <param name="y">Counted downwards.</param>
    /// <param name="seconds">Seconds to wait before looking.</param>
    private SKColor See(int x, int y, float seconds)
    {
        game.Step(seconds);
        game.Draw();
        game.Finish();
        using var picture = surface.Capture();
        // The feet, at (50, 50) in the drawing, stand in the middle of the surface, and one unit
        // is one pixel. The point (75, 20) is therefore read at (565, 930).
        return picture.GetPixel(540 + x - 50, 960 + y - 50);
    }
}
