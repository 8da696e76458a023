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
