using Xunit;

namespace Engine.Tests;

/// <summary>The game's own widgets, used without a mouse.</summary>
public class KeyboardTests
{
    private readonly TestScene scene = new(Assets.Folder);

    [Fact]
    public void ADropDownIsOpenedReadAndLeftWithKeys()
    {
        var list = Show("""<template file="Ui/DropDown"><DropDown><options text="a"/><options text="b"/><options text="c"/></DropDown></template>""").Find<DropDown>()!;

        Strike(Key.Down, Key.Enter, Key.Down, Key.Down, Key.Enter);
        Assert.Equal((1, false), (list.Chosen, list.list.IsActive));

        Strike(Key.Enter, Key.Escape);
        Assert.Equal((1, false), (list.Chosen, list.list.IsActive));
    }

    [Fact]
    public void TabLeadsThroughAFormAndOutOfItsTexts()
    {
        var form = Show("""
            <object stack="vertical 20" size="800 900">
              <template file="Ui/TextArea" height="200"/><template file="Ui/Slider"/><template file="Ui/Switch"/><template file="Ui/Input"/>
            </object>
            """);
        Strike(Key.Tab);
        scene.Type("a");
        Strike(Key.Tab, Key.Right, Key.Tab, Key.Enter, Key.Tab);
        scene.Type("b");
        Strike(Key.Tab);   // starts again with the first widget
        scene.Type("c");
        scene.Strike(Key.Tab, shift: true);
        scene.Type("d");

        var fields = new List<InputField>();
        form.GetAllBelow(fields);
        Assert.Equal(["ac", "bd"], fields.Select(f => f.Content));
        Assert.Equal((0.05f, false), (form.Find<Slider>()!.Value, form.Find<Toggle>()!.IsOn));
    }

    [Theory]
    [InlineData(Key.Enter, 1)]
    [InlineData(Key.Space, 1)]
    [InlineData(Key.Escape, 0)]
    public void SpaceAndEnterPressTheSameButton(Key key, int expected)
    {
        int clicks = 0;
        Show("""<object size="100"><Button key="Enter"/></object>""").Find<Button>()!.onClick.Add(() => clicks++);

        Strike(key);

        Assert.Equal(expected, clicks);
    }

    /// <summary>Enter presses the button that a player would expect. Each button has a number.</summary>
    [Theory]
    [InlineData("1", "", """<template file="Ui/Button" look="violet" text="0"/><template file="Ui/Button" text="1"/>""")]
    [InlineData("", "", """<template file="Ui/Button" text="0"/><template file="Ui/Button" text="1"/>""")]
    [InlineData("1", "", """<template file="Ui/Button" text="0"/><template file="Ui/Button" text="1" kind="-large"/>""")]
    [InlineData("1", "Tab", """<template file="Ui/Button" look="violet" text="0"/><template file="Ui/Button" text="1"/>""")]
    [InlineData("0", "Up Up", """<template file="Ui/Button" look="violet" text="0"/><template file="Ui/Button" text="1"/>""")]
    [InlineData("1", "Tab", """<object size="100"><Button/></object><template file="Ui/Button" look="violet" text="1"/>""")]
    public void EnterPressesTheMainButtonOrTheOneThatHasTheRing(string expected, string before, string buttons)
    {
        var all = new List<Button>();
        Show($"""<object stack="vertical 20" size="800 900">{buttons}</object>""").GetAllBelow(all);
        string pressed = "";
        for (int i = 0; i < all.Count; i++)
        {
            string number = $"{i}";
            all[i].onClick.Add(() => pressed += number);
        }

        foreach (string key in before.Split(' ', StringSplitOptions.RemoveEmptyEntries))
            Strike(Enum.Parse<Key>(key));
        Strike(Key.Enter);

        Assert.Equal(expected, pressed);
    }

    /// <summary>What lies beside a large card isn't above or below it, even if it is a little higher or lower. What overlaps its edge isn't to its right.</summary>
    [Theory]
    [InlineData(Key.Right, "beside")]
    [InlineData(Key.Down, "below")]
    [InlineData(Key.Up, "above")]
    public void ArrowsGoWhereAPlayerLooks(Key key, string expected)
    {
        string pressed = "";
        var all = new List<Button>();
        Show("""
            <object name="card" at="0 160" size="480 200"><Image picture="Ui/white"/><Button/></object>
            <object name="above" at="210 300" size="60"><Image picture="Ui/white"/><Button/></object>
            <object name="beside" at="400 150" size="180 200"><Image picture="Ui/white"/><Button/></object>
            <object name="below" at="0 -60" size="480 200"><Image picture="Ui/white"/><Button/></object>
            """).GetAllBelow(all);
        all.ForEach(b => b.onClick.Add(() => pressed = b.Object.Name));
        all[0].OfferFocus();

        Strike(key, key, Key.Enter);

        Assert.Equal(expected, pressed);
    }

    /// <summary>The rows that can only be scrolled to where the sheet covers them are left out, and those before it are reached.</summary>
    [Fact]
    public void TabLeadsPastAListToTheSheetThatCoversItsEnd()
    {
        Show($"""
            {List(12)}
            <object name="Sheet" at="bottom" size="1080 900"><Image picture="Ui/white" block="true"/><template file="Ui/Button" name="Last" look="violet" text="Last"/></object>
            """);
        var reached = new List<string>();
        for (int i = 0; i < 16; i++)
        {
            Strike(Key.Tab);
            scene.Run(0.4f);
            reached.Add(Scenes.Runner.Focus.Current?.Object.Find<Text>()?.content ?? "-");
        }

        Assert.Contains("Last", reached);
        Assert.Contains("0", reached.SkipWhile(static text => text != "Last"));
        Assert.DoesNotContain("-", reached);
    }

    /// <summary>However fast the keys follow each other, the list ends where slow ones bring it.</summary>
    [Fact]
    public void FastKeysScrollAsFarAsSlowOnes()
    {
        float[] ends = [.. new[] { 0.05f, 1 }.Select(pause =>
        {
            var view = Show(List(30)).Find<ScrollView>()!;
            for (int i = 0; i < 20; i++)
            {
                Strike(Key.Tab);
                scene.Run(pause);
            }

            scene.Run(2);
            view.Object.Destroy();
            scene.Step();
            return view.Position;
        })];

        Assert.True(ends[0] > 0);
        Assert.Equal(ends[1], ends[0], 1f);
    }

    [Fact]
    public void APopupTakesTheKeysAndGivesThemBack()
    {
        var top = Show("""
            <template file="Ui/Button" at="0 300" look="violet" text="Open" click="#Popup.SetActive(true)"/>
            <object name="Popup" fill="window" active="false">
              <Image picture="Ui/white" block="true"/>
              <template file="Ui/Button" text="Close" click="#Popup.SetActive(false)"/>
            </object>
            """);
        var popup = top.Child("Popup")!;
        Strike(Key.Tab, Key.Enter);
        scene.Run(0.5f);
        Assert.True(popup.IsActive);

        Strike(Key.Enter);
        scene.Run(0.5f);
        Assert.False(popup.IsActive);

        Strike(Key.Enter);
        Assert.True(popup.IsActive);
    }

    [Fact]
    public void EnterAnswersAQuestionWithItsMainButtonWhateverTheLastAnswerWas()
    {
        int agreed = 0;
        var price = Show("""<template file="Ui/Button" look="violet" text="Buy"/>""").Find<Button>()!;
        var question = Show("""
            <template file="Ui/Button" name="Yes" text="Yes"/>
            <template file="Ui/Button" name="No" at="0 -300" look="violet" text="No"/>
            """);
        question.SetParent(Scenes.Permanent);
        question.SetActive(false);
        price.onClick.Add(() => question.SetActive(true));
        question.Child("Yes")!.Need<Button>().onClick.Add(() => agreed++);
        question.Child("No")!.Need<Button>().onClick.Add(() =>
        {
            question.SetActive(false);
            price.Object.Destroy();   // the answer leads elsewhere
        });
        Strike(Key.Tab, Key.Enter);
        scene.Run(0.5f);
        Strike(Key.Tab, Key.Down, Key.Enter);
        Assert.False(question.IsActive);
        scene.Run(0.5f);

        question.SetActive(true);
        scene.Run(0.5f);
        Strike(Key.Enter);

        Assert.Equal(1, agreed);
    }

    /// <summary>A double press is meant for the first thing, not for the question that it has opened.</summary>
    [Theory]
    [InlineData(0.1f, 0)]
    [InlineData(0.5f, 1)]
    public void ASecondEnterDoesNotAnswerAQuestionAtOnce(float later, int expected)
    {
        int answers = 0;
        var top = Show("""
            <template file="Ui/Button" text="Buy" click="#Question.SetActive(true)"/>
            <object name="Question" fill="window" active="false">
              <Image picture="Ui/white" block="true"/><template file="Ui/Button" name="Yes" text="Yes"/>
            </object>
            """);
        top.Child("Question/Yes")!.Need<Button>().onClick.Add(() => answers++);

        Strike(Key.Enter);
        scene.Run(later);
        Strike(Key.Enter);

        Assert.Equal(expected, answers);
    }

    private static string List(int rows) => $"""
        <object fill="0"><ClipArea/><ScrollView content="#Rows"/><object name="Rows" at="top 0 0" size="* auto" stack="vertical">
          {string.Concat(Enumerable.Range(0, rows).Select(static number => $"""<template file="Ui/Button" look="violet" text="{number}" size="* 160"/>"""))}
        </object></object>
        """;

    private SceneObject Show(string inside)
    {
        Resources.Library = new(new MemoryFiles([("Test.xml", $"<object><Canvas/>{inside}</object>")]), Resources.Library);
        var top = scene.Add("Test");
        scene.Step();
        return top;
    }

    private void Strike(params Key[] keys)
    {
        foreach (var key in keys)
            scene.Strike(key);
    }
}
