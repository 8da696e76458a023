/*
 * Tests the small building blocks of a stage one by one: counters, triggers, typed texts, walking
 * and a word puzzle. Most of them report through a LogicTrigger or an event, and the helpers Bell,
 * Band and Puzzle connect these to the list heard, so a test can compare which events came and in
 * which order. Time passes only through Step and Run.
 */
using Engine;
using LanternBeat.Ui;
using Xunit;

namespace LanternBeat.Gameplay;

public sealed class StagePieceTests
{
    private readonly TestScene scene = new(Assets.Folder);
    private readonly List<string> heard = [];

    [Fact]
    public void ACounterTellsTheFirstRangeItLandsIn()
    {
        var (text, bar) = (scene.Add<Text>(), scene.Add<Image>());
        var counter = scene.Add<GameCounter>(c =>
        {
            (c.counterText, c.progressBar, c.maxCount, c.prefixCounterText, c.offsetCountDisplay) = (text, bar, 10, "x", 1);
            c.listEvents = [new() { countMin = 2, countMax = 4, trigger = Bell("few") }, new() { countMin = 4, countMax = 99, trigger = Bell("many") }];
        });
        scene.Step();
        Assert.Equal(0, bar.fill);

        // 3 of 10 fills 0.3 of the bar, and the offset of 1 makes the text x4. SetCount rings
        // nothing, although 3 lies in the first range.
        counter.SetCount(3);
        Assert.Equal(("x4", 0.3f, 0), (text.content, bar.fill, heard.Count));
        // 3 + 1 = 4 lies in both ranges, and only the first one, "few", rings. Then 12 rings
        // "many", and -12 leads back to 0, which lies in neither.
        counter.Count(1);
        counter.Count(8);
        counter.Count(-12);
        Assert.Equal(["few", "many"], heard);
        Assert.Equal(0, bar.fill);
    }

    /// <summary>Numbers of a downloaded stage that would each take gigabytes. They are reported and left out.</summary>
    [Theory]
    [InlineData("<Sprite picture='Ui/glow'/><FallingTile area='100000 100000'/>", "tiles")]
    [InlineData("<Particles picture='Ui/glow' burst='2000000000' rate='1e30' plays='true' life='99 99'/>", "more than 500 particles")]
    [InlineData("<object name='Runner'><Sprite picture='Ui/glow'/><object><EchoFX subject='#Runner' timeExist='1e9'/></object></object>", "")]
    public void LargeNumbersHaveLimits(string pieces, string message)
    {
        var messages = new List<string>();
        var write = Log.Write;
        // Log.Write is static, so the former writer is put back before the assertions, which could
        // throw.
        Log.Write = messages.Add;
        // The files of this scene exist only in memory. The pieces are written with single quotes
        // to keep the rows readable, and become proper attributes here.
        var small = new TestScene([.. new[] { ("Stage.xml", $"<object>{pieces.Replace('\'', '"')}</object>"), ("Ui/glow.svg", """<svg width="40" height="40"/>""") }]);

        small.Add("Stage");
        for (int frame = 0; frame < 30; frame++)
            small.Step(0.02f);

        Log.Write = write;
        Assert.Equal(message.Length > 0 ? 1 : 0, messages.Count(m => m.Contains(message, StringComparison.Ordinal)));
        var objects = new List<Component>();
        // Copies that a piece makes would appear among these components, so the upper bound
        // catches one that kept multiplying during the 30 steps.
        small.Root.GetAllBelow(objects);
        Assert.InRange(objects.Count, 1, 100);
    }

    /// <summary>A downloaded stage may choose a name under which the game itself stores something.</summary>
    [Fact]
    public void WhatGoesWithItsFirstClickStaysAwayAndChangesNothingElse()
    {
        // The coins are stored under the very name that the click uses as its key. The click has
        // to be remembered in another place, or the 70 would change.
        Preferences.SetInt("PlayerCoin", 70);
        scene.Add<OneTimeClick>(static c => c.key = "PlayerCoin").Click();
        // Has the key of the piece clicked before, so it hides itself at its first step. The one
        // without that key stays.
        var later = scene.Add<OneTimeClick>(static c => c.key = "PlayerCoin");
        var other = scene.Add<OneTimeClick>();
        scene.Step();

        Assert.Equal((false, true, 70), (later.Object.IsActive, other.Object.IsActive, Preferences.GetInt("PlayerCoin")));
    }

    [Fact]
    public void ObjectsTakeTurnsWithOneThatIsHidden()
    {
        var (with, without, parent) = (new SceneObject("With", scene.Root), new SceneObject("Without", scene.Root), new SceneObject("Parent", scene.Root));
        var turns = scene.Add<ObjectDisplayController>(d => (d.listObjectsEnable, d.listObjectsDisable) = ([with], [without]));
        // Only the switching component goes below the parent. The two objects stay outside, so
        // their IsActive shows what the component did and not that the parent is hidden.
        turns.Object.SetParent(parent);
        scene.Step();
        Assert.Equal((true, false), (with.IsActive, without.IsActive));

        parent.SetActive(false);
        Assert.Equal((false, true), (with.IsActive, without.IsActive));
    }

    [Fact]
    public void AKeyFiresOnceWhenItIsPressed()
    {
        scene.Add<ButtonTrigger>(b => (b.listTrigger, b.key) = ([Bell("rings")], Key.K));
        scene.Step();
        scene.Strike(Key.K);
        scene.Run(0.2f);

        Assert.Equal(["rings"], heard);
    }

    [Fact]
    public void AStageReactsOnceToEachBandOfHealth()
    {
        var handler = scene.Add<GameHealthChangeEventHandler>();
        handler.listEvents = [Band("low", 0, 0.25f), Band("fine", 0.25f, 1)];
        // 0.5 rings "fine", 0.2 rings "low", and 0.1 stays in the same band and is silent. A band
        // doesn't include its max, so 1 lies in none, and the 0.5 after it enters "fine" a second
        // time.
        foreach (float health in new[] { 0.5f, 0.2f, 0.1f, 0.25f, 0.9f, 1, 0.5f, 0 })
            handler.OnGameValueChange(health);

        Assert.Equal(["fine", "low", "fine", "fine", "low"], heard);
    }

    [Fact]
    public void ATextAppearsInItsRhythmAndEndsAfterItsLastBlock()
    {
        var text = scene.Add<Text>();
        // At 60 beats a minute a beat takes one second, so 3.1 s are enough for the second word
        // but not for the next block.
        var panel = text.Object.Add<SetUITextFromFile>(p => (p.uiText, p.textFile, p.bpm) = (text, new("Talk", "one--two\n--three++three"), 60));
        scene.Step();
        Assert.Equal("\nONE", text.content);
        scene.Run(3.1f);
        Assert.Equal("\nONE\nTWO", text.content);

        // A click doesn't wait for the rhythm but shows the next block at once. The next click
        // finds none left, and the panel is destroyed.
        panel.OnClick();
        Assert.Equal("\nTHREE", text.content);
        panel.OnClick();
        scene.Step();
        Assert.True(panel.IsDestroyed);
    }

    /// <summary>In a second it gets as far at 30 frames as at 120.</summary>
    [Theory]
    [InlineData(30)]
    [InlineData(120)]
    public void WhoeverWalksDoesSoAtTheSameSpeedAndWithinBounds(int framesPerSecond)
    {
        var stick = new SceneObject("Stick", scene.Root) { Size = new(200) }.Add<Joystick>();
        SceneObject corner = new("A", scene.Root) { LocalPosition = new(-100, -100, 0) }, other = new("B", scene.Root) { LocalPosition = new(100, 20, 0) };
        var walker = new SceneObject("Walker", scene.Root);
        // The upper corner is passed first and the lower one second, so the bounds must not depend
        // on the order of the two.
        scene.Add<PlayerMoveController>(m => (m.inputControl, m.target, m.moveSpeed, m.boundaryTransform1, m.boundaryTransform2) = (stick, walker, 1, other, corner));
        stick.Point(new(0.5f, 0.25f));
        for (int i = 0; i < framesPerSecond; i++)
            scene.Step(1f / framesPerSecond);

        // The stick points half as far up as to the side, so 60 to the side would mean 30 up, and
        // the bound stops that at 20. X is a sum over many frames and gets a tolerance, while Y
        // has to be exactly the bound.
        Assert.Equal((60, 20), (walker.Position.X, walker.Position.Y), static (a, b) => Math.Abs(a.Item1 - b.Item1) < 0.1f && a.Item2 == b.Item2);
    }

    [Fact]
    public void AWordIsFoundLetterByLetter()
    {
        var game = Puzzle("B OB");
        game.Play(9);
        // The space in "B OB" doesn't count as a letter, which leaves one letter for each of the
        // three slots.
        Assert.Equal(("BOB", 5), (game.word, game.timeLimit));
        foreach (char letter in "BOB")
            Tap(game, letter);
        // Runs past the limit of 5 s. "late" must not be heard, as the clock has to stop once the
        // word is complete.
        scene.Run(6);
        Assert.Equal(["right", "right", "right", "close", "done"], heard);

        heard.Clear();
        game.Play(9);
        // O isn't the first letter, so this tap ends the game. The B after it would have been
        // right but is no longer heard.
        Tap(game, 'O');
        Tap(game, 'B');
        Assert.Equal(["wrong", "close"], heard);

        game.Play(4);
        // Neither this word nor the 12 s stand in dataConfig, whose only entry has "B OB" and 5 s.
        // The word is cut to three letters, as there are three slots.
        Assert.Equal(("HAHA"[..3], 12), (game.word, game.timeLimit));
    }

    /// <summary>
    /// Looks only at active letters and takes the first that matches. If there is none, the test
    /// fails here with an exception.
    /// </summary>
    private static void Tap(TextGameController game, char letter) =>
        game.OnTapSpriteDown(game.textList.Find(t => t.Object.IsActive && t.content[0] == letter)!.Object.Need<OnTapSprite>());

    private TextGameController Puzzle(string word)
    {
        var root = new SceneObject("Words", scene.Root);
        var top = new SceneObject("Puzzle", root);
        SceneObject Make(string name) => new(name, top);
        return root.Add<TextGameController>(g =>
        {
            g.dataConfig = [new() { time = 5, percent = 1, listText = [word] }];
            g.timeCountDown = Make("Time").Add<TimeCountDown>(t => t.text = Make("Clock").Add<Text>());
            // Slots and letters are filled in pairs, and each letter gets a collider and an
            // OnTapSprite, which Tap hands to the game.
            for (int i = 0; i < 3; i++)
            {
                g.missingTextList.Add(Make("Slot").Add<ImageAnimate>());
                g.textList.Add(Make("Letter").Add<Text>());
                g.textList[i].Object.Add<OnTapSprite>(t => t.boxCollider = t.Object.Add<BoxCollider>());
            }

            g.onTrueText.Add(() => heard.Add("right"));
            g.onWrongText.Add(() => heard.Add("wrong"));
            g.onCompleteText.Add(() => heard.Add("done"));
            g.onOutOfTime.Add(() => heard.Add("late"));
            g.onClose.Add(() => heard.Add("close"));
        });
    }

    private LogicTrigger Bell(string name) => scene.Add<LogicTrigger>(t => t.OnTrigger.Add(() => heard.Add(name)));

    private GameValueChangeEventData Band(string name, float min, float max)
    {
        var band = new GameValueChangeEventData { min = min, max = max };
        band.trigger.Add(() => heard.Add(name));
        return band;
    }
}
