/*
 * Drives the show and hide animations, the typed text and the banner area in a scene whose clock
 * moves only when a test calls Run or Step. Each test sets up its object, lets a known time pass
 * and compares the pose, text or size that results. xUnit builds a new instance, and so a new
 * scene, for each case, but static settings outlive it and have to be put back by the test that
 * changes them.
 */
using System.Numerics;
using Engine;
using LanternBeat.Ads;
using LanternBeat.Core;
using Xunit;

namespace LanternBeat.Gameplay;

public class ShowAnimationTests
{
    private readonly TestScene scene = new();

    [Theory]
    [InlineData(ShowAnimType.ZOOM_IN, 10, 1, 5, 5)]
    [InlineData(ShowAnimType.ZOOM_OUT, 0, 1, 5, 5)]
    [InlineData(ShowAnimType.SHAKE, 2, 1, 5, 5)]
    [InlineData(ShowAnimType.MOVE_FROM_BOTTOM, 2, 1, 5, -95)]
    [InlineData(ShowAnimType.MOVE_FROM_LEFT, 2, 1, -95, 5)]
    [InlineData(ShowAnimType.FADE, 2, 0, 5, 5)]
    public void ComesFromWhereItIsHiddenAndLeavesToThere(ShowAnimType kind, float size, float alpha, float x, float y)
    {
        var o = new SceneObject("Card", scene.Root) { LocalPosition = new(5, 5, 0), LocalScale = new(2) };
        o.SetActive(false);
        // Added while the object is inactive, so the animation begins with the SetActive below,
        // once its kind and distances are set. A moving kind starts 100 away from its place: 5 -
        // 100 = -95.
        var animation = o.Add<ShowAnimation>(a => (a.showAnimType, a.maxWidth, a.maxHeight) = (kind, 100, 100));

        o.SetActive(true);
        Assert.Equal((size, alpha, new Vector2(x, y)), See(o));
        scene.Run(0.6f);
        Assert.Equal((2, 1, new Vector2(5)), See(o));
        animation.HideAnimation();
        scene.Run(0.6f);
        Assert.Equal((size, alpha, new Vector2(x, y)), See(o));
    }

    [Fact]
    public void ATypedTextIsTakenAwayOnlyAfterItsOwnTime()
    {
        var text = scene.Add<Text>();
        var typed = scene.Add<TextAnimation>(t => (t.textUI, t.timeDisplayBeforeHide) = (text, 1));

        typed.Play("Hello");
        scene.Run(1);   // typed after 0.25 s
        typed.Play("Good evening");
        scene.Run(1.5f);   // the first would be gone
        Assert.Equal("Good evening", text.content);
        // Five letters took 0.25 s, so these twelve characters take 0.6 s. The text is complete at
        // 1.6 s and goes a second later, at 2.6 s: still there at 2.5 s, gone at 2.8 s.
        scene.Run(0.3f);
        Assert.Equal("", text.content);
    }

    [Fact]
    public void OnlyTestersFakeABanner()
    {
        Preferences.Close();
        var canvas = new SceneObject("Canvas", scene.Root);
        canvas.Add<Canvas>();
        int changes = 0;
        var banner = new SceneObject("Banner", canvas).Add<BannerArea>();
        banner.onSizeChanged += () => changes++;
        scene.Step();
        scene.Strike(Key.B);
        Assert.Equal((10, 1), (banner.Object.Size.Y, changes));

        // The flag is static, so it is put back before the assertion, which would end the test if
        // it threw.
        PlayerProgressStore.IsDebugMode = true;
        scene.Strike(Key.B);
        scene.Step();
        PlayerProgressStore.IsDebugMode = false;

        Assert.Equal((118, 2), (banner.Object.Size.Y, changes));
    }

    private static (float, float, Vector2) See(SceneObject o) =>
        (MathF.Round(o.LocalScale.X, 3), MathF.Round(o.Alpha, 3), new(MathF.Round(o.LocalPosition.X, 3), MathF.Round(o.LocalPosition.Y, 3)));
}
