/*
 * Tries single widgets in time: a carousel, a blinking button, the popup for quitting, animated
 * pictures, running texts and rising rows. The tests build the objects in code or from small XML,
 * fill in the fields of a component as it is added, and then step the scene so that it starts.
 * After that they click, strike keys or let time pass, and compare the states seen on the way with
 * the expected ones. The waiting times are part of the checks, so changing a widget's duration can
 * break them.
 */
using Engine;
using LanternBeat.Core;
using Xunit;

namespace LanternBeat.Ui;

public sealed class WidgetTests : FreshStores
{
    /// <summary>
    /// With three options, the third step forward stays at 2 or goes round to 0. Going back from
    /// there gives 1 0 0 with an end and 2 1 0 without one.
    /// </summary>
    [Theory]
    [InlineData(false, "+ + + - - -", "1 2 2 1 0 0")]
    [InlineData(true, "+ + + - - -", "1 2 0 2 1 0")]
    public void ACarouselStopsOrGoesRound(bool isRound, string steps, string expected)
    {
        var options = Objects(3);
        var carousel = Scene.Add<CustomSelectOptionUI>(c =>
            (c.isCircleLoop, c.optionObjs, c.btnNext, c.btnPrevious) = (isRound, options, Scene.Add<Button>(), Scene.Add<Button>()));
        Scene.Step();
        var seen = new List<int>();
        foreach (string step in steps.Split(' '))
        {
            (step == "+" ? carousel.btnNext : carousel.btnPrevious).Click();
            seen.Add(options.FindIndex(static o => o.IsActive));
            // Without going round, the button for the next option is hidden at the last one, index
            // 2. The test still clicks it there, and the selection must not move.
            Assert.Equal((seen[^1], isRound || seen[^1] < 2), (carousel.GetCurrentSelection(), carousel.btnNext.Object.IsActive));
        }

        Assert.Equal(expected, string.Join(' ', seen));
    }

    /// <summary>
    /// The second click falls into the blink of the first and must not count. At 0.05 seconds the
    /// label is hidden, at 0.65 nothing has happened yet, and by 0.95 the action has run once and
    /// the label is back.
    /// </summary>
    [Fact]
    public void ABlinkingButtonActsOnceAfterTheBlink()
    {
        var button = Scene.Add<Button>();
        var label = new SceneObject("Label", button.Object);
        int clicks = 0;
        button.Object.Add<ButtonController>(static b => b.isBlinking = true).onClickEvent.Add(() => clicks++);
        Scene.Step();

        button.Click();
        button.Click();
        Scene.Run(0.05f);
        Assert.False(label.IsActive);
        Scene.Run(0.6f);
        Assert.Equal(0, clicks);
        Scene.Run(0.3f);
        Assert.Equal((1, true), (clicks, label.IsActive));
    }

    [Fact]
    public void OnlyTheBackKeyAsksToQuit()
    {
        var scene = new TestScene(Assets.Folder);
        var canvas = scene.Add<Canvas>().Object;
        var popup = Resources.Load<SceneObject>("Ui/Popups/ExitGamePopup")!.Clone(canvas).Find<ExitGamePopup>()!;
        var seen = new List<bool>();
        // Tab and Enter leave the popup closed, and Escape then opens, closes and opens it again.
        foreach (var key in new[] { Key.Tab, Key.Enter, Key.Escape, Key.Escape, Key.Escape })
        {
            scene.Strike(key);
            scene.Run(0.5f);
            seen.Add(popup.gShow.IsActive);
        }

        Assert.Equal([false, false, true, false, true], seen);
    }

    [Fact]
    public void PicturesFollowEachOther()
    {
        List<Picture> pictures = [.. Enumerable.Range(0, 3).Select(i => new Picture($"{i}", []))];
        var image = Scene.Add<Image>();
        var animation = image.Object.Add<ImageAnimate>(a => (a.spriteList, a.timeChange, a.isLoop) = (pictures, 0.1f, false));
        var seen = new List<string>();
        // Thirty steps of 0.05 make 1.5 seconds, far more than three pictures of 0.1 need. If the
        // animation looped, "0" would be seen again.
        for (int i = 0; i < 30; i++)
        {
            Scene.Step(0.05f);
            // Notes a picture only when it changes, as one stays for several steps.
            if (seen.Count == 0 || seen[^1] != image.picture!.Path)
                seen.Add(image.picture!.Path);
        }

        Assert.Equal(("0 1 2", false), (string.Join(' ', seen), animation.IsPlaying));
    }

    [Fact]
    public void ATextRunsAcrossAndReturns()
    {
        var text = Scene.Add<Text>(t => t.content = "ab");
        var scroller = text.Object.Add<TextScroller>(s => (s.uiText, s.speed, s.moveRight, s.offsetX, s.numberTextDupplicate) = (text, 4, false, 100, 3));
        // A step of no time starts the scroller without moving it, so the position read next is
        // where the run begins.
        Scene.Step(0);
        float width = text.Measure(0).X, first = text.Object.Shift.X, least = 0;
        for (int i = 0; i < 200; i++)
        {
            Scene.Step();
            least = Math.Min(least, text.Object.Shift.X);
        }

        scroller.Stop();
        Scene.Run(0.1f);
        Assert.Equal(("ab ab ab", 1180, 0), (text.content, first, text.Object.Shift.X));
        // The text must run out to the left by its whole width before it returns. It moves in
        // steps, so the furthest position seen may be up to 20 short of that.
        Assert.InRange(least, -width, -width + 20);
    }

    [Theory]
    [InlineData("Rain", false)]
    [InlineData("Rain (Remastered, with All the Verses That Nobody Knew)", true)]
    public void OnlyATitleWithoutRoomRuns(string title, bool runs)
    {
        var scene = new TestScene(("Title.xml", """<object><Canvas/><object name="Title" size="300 60"><Text shrink="0.6"/><TextScroller uiText="#Title" moveRight="false" onlyOverflow="true"/></object></object>"""));
        var text = scene.Add("Title").Find<Text>()!;
        text.Set(title);
        scene.Run(1);
        Assert.Equal(runs, text.Object.Shift.X != 0);

        // A text with room must stand at its place, even if the long title before it was in the
        // middle of a run.
        text.Set("Moon");
        scene.Run(1);
        Assert.Equal(0, text.Object.Shift.X);
    }

    /// <summary>Lists reuse their cells, so the last object may be at the top.</summary>
    [Fact]
    public void RowsRiseOnceAndFromTheTop()
    {
        // The children are listed from bottom to top, so rows that rose in the order of the list
        // would begin at the wrong end.
        var scene = new TestScene(("Rows.xml", """<object><Canvas/><RisingRows/><object at="bottom 0 0" size="9"/><object size="9"/><object at="top 0 0" size="9"/></object>"""));
        var rows = scene.Add("Rows");
        scene.Step();
        string atFirst = string.Join(' ', rows.Children.Select(static row => row.Alpha < 0.5f));
        scene.Run(0.2f);
        // Rows come from below towards a shift of 0, so the greater shift belongs to the row that
        // is further on. Index 2 is the top row.
        bool isFirstAhead = rows.Children[2].Shift.Y > rows.Children[0].Shift.Y;
        scene.Run(0.4f);

        Assert.Equal(("True True True", true), (atFirst, isFirstAhead));
        // After 0.6 seconds in all, the rows are opaque and exactly at their places.
        Assert.All(rows.Children, static row => Assert.Equal((1, default), (row.Alpha, row.Shift)));
    }

    private List<SceneObject> Objects(int count) => [.. Enumerable.Range(0, count).Select(i => new SceneObject($"{i}", Scene.Root))];
}
