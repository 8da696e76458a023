/*
 * Checks two notices that send players to another version of the game. The first opens its sheet
 * by itself when enough story weeks are cleared, the second is asked for with a song and calls
 * back when the player may go on. Both depend on static GameConfig values, which Dispose puts back
 * so that no case affects the next.
 */
using Engine;
using LanternBeat.Content;
using LanternBeat.Core;
using LanternBeat.Ui;
using Xunit;

namespace LanternBeat.Menus;

/// <summary>Notices about other versions of the game.</summary>
public sealed class NoticeTests : IDisposable
{
    private const string Store = "https://store.example/";

    public void Dispose() => (GameConfig.IS_SHOW_FORCE_UPDATE_WHEN_CLEAR_WEEK, GameConfig.NUM_WEEK_CLEARED_WILL_SHOW_FORCE_UPDATE,
        GameConfig.NEW_VERSION_GAME_URL_FORCE_UPDATE, GameConfig.WEEK_ID_HAS_NEW_VERSION) = (0, -1, "", "");

    /// <summary>
    /// With needed week 1, two cleared weeks are enough and one is not. With -1 all three weeks of
    /// this catalogue must be cleared, and 7 is out of reach even then.
    /// </summary>
    [Theory]
    [InlineData(1, 1, 2, Store, true)]     // the needed week and one more
    [InlineData(1, 1, 1, Store, false)]
    [InlineData(1, -1, 3, Store, true)]
    [InlineData(1, -1, 2, Store, false)]
    [InlineData(1, 7, 3, Store, false)]
    [InlineData(0, 1, 3, Store, false)]
    [InlineData(1, 1, 3, "", false)]       // without an address, nobody could get past the notice
    public void WhoHasSeenEnoughIsSentOn(int isOn, int needed, int cleared, string url, bool expected)
    {
        var catalogue = new Catalogue("a1 b1 c1", files: ("Notice.xml", """<object><NoticeForceUpdateController container="#Sheet"/><object name="Sheet" active="false"/></object>"""));
        (GameConfig.IS_SHOW_FORCE_UPDATE_WHEN_CLEAR_WEEK, GameConfig.NUM_WEEK_CLEARED_WILL_SHOW_FORCE_UPDATE, GameConfig.NEW_VERSION_GAME_URL_FORCE_UPDATE) = (isOn, needed, url);
        // Weeks count from 0, so cleared = 2 completes weeks 0 and 1. This comes before the notice
        // is added, which looks at them when it starts.
        for (int week = 0; week < cleared; week++)
            LevelController.ins.SetWeekCompleteStatus(GameMode.StoryMode, week, 1);

        var notice = catalogue.Scene.Add("Notice");
        catalogue.Scene.Step();

        Assert.Equal(expected, notice.Child("Sheet")!.IsActive);
    }

    /// <summary>
    /// The list is split at commas and a space stays part of the entry, so "x, b" doesn't match
    /// week b.
    /// </summary>
    [Theory]
    [InlineData("b,x", Store, true)]
    [InlineData("x, b", Store, false)]
    [InlineData("b", "", false)]
    public void ANewerVersionOfASongIsOffered(string weeks, string url, bool isOffered)
    {
        _ = new TestScene(Assets.Folder);
        GameConfig.WEEK_ID_HAS_NEW_VERSION = weeks;
        bool hasGoneOn = false;

        NoticeNewVersionController.CheckAndShowNewGameVersionPopup(new Song { weekId = "b" }, url, () => hasGoneOn = true);

        // Just one of the two happens at first: the popup opens, or the callback runs at once.
        // With the popup, the second button must still lead on to the callback.
        Assert.Equal((isOffered, !isOffered), (CommonPopup.ins.IsShown, hasGoneOn));
        if (isOffered)
            CommonPopup.ins.OnClickButton2();
        Assert.True(hasGoneOn);
    }
}
