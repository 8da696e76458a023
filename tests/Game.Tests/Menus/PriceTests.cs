/*
 * Checks that a button with a price ignores taps until its screen has been visible for a moment.
 * The constructor starts the real services and mode select, and Open leads to one of several
 * places where something is sold. The test then looks for MustBeSeen components below the object
 * it got and taps the first one early and again later.
 */
using Engine;
using LanternBeat.Core;
using LanternBeat.Modes;
using LanternBeat.Progression;
using LanternBeat.Ui;
using Xunit;

namespace LanternBeat.Menus;

/// <summary>A finger may come down just when a screen with prices opens under it.</summary>
public sealed class PriceTests
{
    private readonly TestScene scene;

    public PriceTests()
    {
        Preferences.Close();
        Application.ForgetData();   // the song list would open with the menu if an earlier test had left it open
        scene = new(Assets.Folder);
        Startup.CreateServices();
        PlayerProgressStore.IsLoginBonusShown = true;   // otherwise the popup with the lanterns would cover the menu
        scene.Enter(SceneNames.ModeSelect);
        scene.Run(1);
    }

    [Theory]
    [InlineData("song")]
    [InlineData("song further down")]
    [InlineData("question")]
    [InlineData("note")]
    [InlineData("sparkler")]
    [InlineData("draw")]
    public void NobodyPaysBeforeTheyCouldSeeThePrice(string what)
    {
        var screen = Open(what);
        // The first tap comes after 0.3 seconds and must be ignored. The second comes 0.6 seconds
        // later, after 0.9 in all, and must count.
        scene.Run(0.3f);
        var prices = new List<MustBeSeen>();
        // Inactive prices are left out, because the test needs one that can really be tapped.
        screen.GetAllBelow(prices, alsoInactive: false);
        int clicks = 0;
        // A new event replaces the button's own, so a tap that gets through is counted and nothing
        // is bought.
        var click = prices[0].Object.Need<Button>().onClick = new();
        click.Add(() => clicks++);

        scene.Tap(prices[0].Object);
        Assert.Equal(0, clicks);

        scene.Run(0.6f);
        scene.Tap(prices[0].Object);
        Assert.Equal(1, clicks);
    }

    /// <summary>
    /// Returns the object whose prices are to be tapped. The waits inside only let earlier screens
    /// open. The last step, which brings up the price, has no wait after it, so the time measured
    /// by the test starts there.
    /// </summary>
    private SceneObject Open(string what)
    {
        var menu = ModeSelectController.ins!;
        switch (what)
        {
            case "question":
                PlayGate.Offer(LevelController.ins.listSong.First(static s => SongLock.Of(s, GameMode.FreePlay).Coins > 0), GameMode.FreePlay, static () => { });
                return CommonPopup.ins.Object;
            case "note":
                menu.OpenPlace(1);
                scene.Run(1);
                Scenes.Find<SelectCharacterViewUI>()!.OpenKind(1);
                scene.Run(1);
                var notes = Scenes.Find<SelectCharacterViewUI>()!.Shown!;
                notes.OnCellClick(notes.Items[3]);
                return notes.gButtonUnlockCoin!;
            case "sparkler":
                menu.OpenSubScreen(nameof(GameMode.FreePlayShottingGame));
                scene.Step();
                var sheet = Scenes.Find<SelectGunController>()!;
                sheet.Show();
                sheet.PrevGun();
                return sheet.Object;
            case "draw":
                Scenes.Find<GachaController>()!.OnClickGachaButton();
                return Scenes.Find<GachaPopup>()!.Object;
            case "song further down":
                menu.OnClickFreePlay();
                scene.Run(1);
                var songs = Scenes.Find<ListSongController>()!;
                songs.scroller.JumpTo(songs.Lines.ToList().FindIndex(10, static l => l.Lock.Coins > 0));   // its row has shown another song
                return songs.Object;
            default:
                menu.OnClickFreePlay();
                return menu.Object;
        }
    }
}
