/*
 * Checks when a button guarded by a TwoDornelModeLocker lets the player through. The test builds a
 * three-week catalogue and a small screen from markup, sets the needed week and the week reached
 * in the story, and clicks the button. Either the lock stays and the warning opens with its text,
 * or the object "Opened" becomes active. The needed week is static, so it is put back after each
 * case.
 */
using Engine;
using LanternBeat.Content;
using LanternBeat.Core;
using LanternBeat.Ui;
using Xunit;

namespace LanternBeat.Menus;

public sealed class ModeLockerTests : IDisposable
{
    private const string Screen = """
        <object>
          <object name="Duel"><Button onClick="#Opened.SetActive(true)"/><TwoDornelModeLocker lockIcon="#Lock" modeWarning="#Warning"/></object>
          <object name="Lock"/>
          <object name="Opened" active="false"/>
          <object name="Warning" active="false"><SomethingWentWrong/><object name="TxtContent"><Text/></object></object>
        </object>
        """;

    public void Dispose() => GameConfig.TWO_DORNEL_MODE_UNLOCK_WEEK = 0;

    [Theory]
    [InlineData(0, 0, "Clear singer a in STORY MODE")]
    [InlineData(0, 1, null)]
    [InlineData(-1, 0, null)]
    [InlineData(9, 1, "Clear singer c in STORY MODE")]   // there are fewer weeks, so the last one counts
    public void AModeOpensWhenTheStoryHasGotFarEnough(int required, int reached, string? explanation)
    {
        GameConfig.TWO_DORNEL_MODE_UNLOCK_WEEK = required;
        // The tutorial stands first in week a with a singer of its own, yet the text must name
        // singer a.
        var catalogue = new Catalogue(
            "a1 b1 c1", static data => data.listSong.Insert(0, new() { id = Song.TutorialId, singer = "the teacher", weekId = "a" }), ("Screen.xml", Screen));
        catalogue.State.UnlockWeek(reached, GameMode.StoryMode);
        var screen = catalogue.Scene.Add("Screen");
        catalogue.Scene.Step();

        screen.Child("Duel")!.Need<Button>().Click();

        Assert.Equal(explanation is not null, screen.Child("Lock")!.IsActive);
        Assert.Equal(explanation is null, screen.Child("Opened")!.IsActive);
        Assert.Equal(explanation is not null, screen.Child("Warning")!.IsActive);
        Assert.StartsWith(explanation ?? "", screen.Child("Warning")!.Need<SomethingWentWrong>().txtContent.content ?? "", StringComparison.Ordinal);
    }
}
