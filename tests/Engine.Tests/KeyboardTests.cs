using Xunit;

namespace Engine.Tests;

/// <summary>The game's own widgets, without a mouse.</summary>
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
        Strike(Key.Tab);   // begins anew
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
