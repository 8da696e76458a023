/*
 * Opens the screen for characters, notes, stages and other cosmetics in a test scene and checks
 * what it offers, charges, saves and shows. The constructor enters mode select and opens place 1,
 * so a test begins with the screen already there. A test then picks a list with OpenKind, picks an
 * item with Choose, and reads the buttons, the chosen id or the stored progress. GameConfig is
 * shared by the whole process, so the tests that change it set it again afterwards.
 */
using Engine;
using LanternBeat.Characters;
using LanternBeat.Core;
using LanternBeat.Gameplay;
using Xunit;

namespace LanternBeat.Menus;

/// <summary>The screen on which players choose characters, notes, stages and other cosmetics, with everything that is packed.</summary>
public sealed class WardrobeTests
{
    private readonly TestScene scene;

    /// <summary>
    /// xUnit builds a new instance for every case, so this also runs before each row of a theory.
    /// OpenPlace has to follow Enter, because ModeSelectController.ins is used without a null
    /// check, and the last step lets the opened screen appear before a test looks for it.
    /// </summary>
    public WardrobeTests()
    {
        Preferences.Close();
        scene = new(Assets.Folder);
        new SceneObject("LevelController", Scenes.Permanent).Add<LevelController>();
        scene.Enter(SceneNames.ModeSelect);
        ModeSelectController.ins!.OpenPlace(1);
        scene.Step();
    }

    private static SelectCharacterViewUI Wardrobe => Scenes.Find<SelectCharacterViewUI>()!;

    /// <summary>
    /// This is looked up again at each use, and OpenKind changes which list it is. A list kept from
    /// before such a call would be the wrong one.
    /// </summary>
    private static CharacterSelect List => Wardrobe.Shown!;

    // The buttons that can be pressed.
    private static string Offered => string.Join(' ', new[] { List.gButtonUse, List.gButtonUnlockCoin, List.gButtonUnlockAds }
        .Where(static b => b!.IsActive).Select(static b => b!.Name + (b.Find<Text>() is { Written: var words } ? ":" + words : "")));

    /// <summary>
    /// Item 1 of kind 0 can be used because mochi is unlocked first, while the other kinds must
    /// name a price or FREE. The last two rows look at the same item of kind 7: with coins it costs
    /// 100, and without them it is offered for an ad.
    /// </summary>
    [Theory]
    [InlineData(0, "GButtonUse:USE")]
    [InlineData(1, "GButtonUnlockCoin:200")]
    [InlineData(2, "GButtonUnlockAds:FREE")]
    [InlineData(3, "GButtonUnlockAds:FREE")]
    [InlineData(4, "GButtonUnlockCoin:160")]
    [InlineData(5, "GButtonUnlockCoin:120")]
    [InlineData(6, "GButtonUnlockCoin:120")]
    [InlineData(7, "GButtonUnlockCoin:100")]
    [InlineData(7, "GButtonUnlockAds:FREE", 0)]   // the operator wants no coins
    public void EveryKindIsSeenAliveAndSaysHowItOpens(int kind, string expected, int hasCoins = 1)
    {
        PlayerProgressStore.SetCharacterUnlock("", "mochi", 1);
        Wardrobe.OpenKind(kind);
        Assert.True(List.GetNumberOfCells(List.scroller!) > 4);
        if (List.tCharacterShow is { } holder && kind is not (2 or 3))
            scene.WaitFor(() => holder.Children.Count == 1);

        // The flag holds only while Choose clicks and steps, so the buttons read below were
        // decided under it. It is restored before the asserts, and a failing one can't carry it
        // into other tests.
        GameConfig.IS_COIN_SYSTEM_ENABLED = hasCoins;
        Choose(1);
        GameConfig.Restore(nameof(GameConfig.IS_COIN_SYSTEM_ENABLED));

        Assert.Equal(expected, Offered);
        Assert.Equal(kind, Wardrobe.kinds!.chosen);
    }

    [Theory]
    [InlineData(0, false)]
    [InlineData(1, true)]
    public void LockedSingersDanceIfPlayersCanDownloadSingers(int canDownload, bool isDancing)
    {
        GameConfig.ENABLE_DOWNLOAD_CHARACTER_BUTTON = canDownload;
        try
        {
            Choose(1);
            // Either a dancing singer or a flat picture ends the wait, so both rows get past it.
            // The assert then tells which of the two came, and that looking at a singer has not
            // unlocked it.
            scene.WaitFor(static () => List.tCharacterShow!.Children.Count == 1 || List.imgCharacterAvatar!.Object.IsActive);
            Assert.Equal((false, isDancing), (PlayerProgressStore.IsCharacterUnlocked("", List.chosenId), List.tCharacterShow!.Children.Count == 1));
        }
        finally
        {
            GameConfig.ENABLE_DOWNLOAD_CHARACTER_BUTTON = 0;
        }
    }

    /// <summary>
    /// The item costs 200. With 199 coins nothing is taken, with 200 nothing is left, and with 500
    /// the second call must leave 300 instead of taking the price again and leaving 100.
    /// </summary>
    [Theory]
    [InlineData(199, false, 199)]
    [InlineData(200, true, 0)]
    [InlineData(500, true, 300)]   // enough for two, but it is bought only once
    public void WhatIsBoughtIsPaidOnceAndInUse(int coins, bool isBought, int left)
    {
        Wardrobe.OpenKind(1);
        Choose(3);
        PlayerProgressStore.SetCoin(coins);

        Wardrobe.UnlockWithCoin();
        Wardrobe.UnlockWithCoin();
        scene.Step();

        Assert.Equal((left, isBought, isBought ? "seals" : "default-note"),
            (PlayerProgressStore.GetCoin(), PlayerProgressStore.IsCharacterUnlocked("NOTE-", "seals"), DataStores.Instance.ProfileStore.NoteInUse));
    }

    [Fact]
    public void AnotherShapeOfTheWindowKeepsWhatIsLookedAt()
    {
        Wardrobe.OpenKind(3);
        Choose(9);
        string chosen = List.chosenId;
        foreach (var (width, height, isRow) in new[] { (1920, 1080, false), (800, 600, false), (1080, 1920, true) })
        {
            scene.Resize(width, height);
            scene.Run(0.1f);
            // Only the upright window scrolls sideways. The cell of item 9 must also exist and be
            // marked after each change of shape, so keeping the id alone isn't enough.
            Assert.Equal((chosen, isRow), (List.chosenId, List.scroller!.scroll.horizontal));
            var cell = Assert.IsType<CharacterSelectCell>(List.scroller.CellAt(9));
            Assert.True(cell.isSelect);
        }
    }

    [Fact]
    public void AStageIsChosenForTheNextPlay()
    {
        PlayerProgressStore.SetCharacterUnlock("MAP-", "parasol", 1);
        Wardrobe.OpenKind(2);
        Choose(List.Items.FindIndex(static item => item.Id == "parasol"));
        var curtain = ((MapSelect)List).previewContainer;
        // The curtain covers the preview until PreviewMap is called and the stage has arrived.
        // Only then can MapData be found below the holder.
        Assert.True(curtain.IsActive);
        ((MapSelect)List).PreviewMap();
        scene.WaitFor(() => !curtain.IsActive);
        Assert.False(List.tCharacterShow!.Find<MapData>()!.myPlayer!.Object.IsActive);

        Wardrobe.Use();
        scene.Step();
        // A stage that is in use offers no button at all, so the joined names are empty.
        Assert.Equal(("parasol", ""), (DataStores.Instance.ProfileStore.MapInUse, Offered));

        Wardrobe.Reset();
        Assert.Equal(("default-map", "default-map"), (DataStores.Instance.ProfileStore.MapInUse, List.chosenId));
    }

    [Fact]
    public void TheBarLeadsToTheSingersWhateverWasLookedAtBefore()
    {
        // Kind 1 is left open on purpose: reopening through the bar must show the singers and not
        // the list that was closed last.
        Wardrobe.OpenKind(1);
        Wardrobe.Close();

        ModeSelectController.ins!.OpenPlace(1);

        Assert.Same(Wardrobe.listPlayers, List);
    }

    [Fact]
    public void EachLaneOfAThemeHasItsColour()
    {
        PlayerProgressStore.SetCharacterUnlock("NOTE-", "cut-paper", 1);
        Wardrobe.OpenKind(1);
        Choose(1);
        var picker = ((ListNoteSelect)List).colorPicker;
        scene.WaitFor(() => picker.container.IsActive);

        // Lane 2 gets the colour and lane 1 is selected afterwards. The sliders must then show
        // lane 1, which is still white, and the colour must be stored under the theme's id and the
        // lane, so that lane 2 of another theme stays white.
        picker.OnSelectNote(2);
        picker.SetDefaultColor(new(1, 0.5f, 0));
        picker.OnSelectNote(1);

        Assert.Equal((1, 1, 1), (picker.rSlider.Value, picker.gSlider.Value, picker.bSlider.Value));
        Assert.Equal(new Colour(1, 0.5f, 0), PlayerProgressStore.GetNoteColor("cut-paper_2"));
        Assert.Equal(Colour.White, PlayerProgressStore.GetNoteColor("fireflies_2"));
    }

    [Fact]
    public void PricesOfSingersFollowTheirPlaceInTheWholeCollection()
    {
        var anybody = new CharacterResource();
        // With the same singer at eight places, only places 3 and 6 have a price, 180 and 250. A
        // singer that can't be unlocked by ads costs 0 even at place 3.
        Assert.Equal([0, 0, 0, 180, 0, 0, 250, 0], Enumerable.Range(0, 8).Select(i => CharacterResourceCollectionController.PriceAt(i, anybody)));
        Assert.Equal(0, CharacterResourceCollectionController.PriceAt(3, new() { canUnlockByAds = false }));
    }

    /// <summary>
    /// Clicks through the list's own handler, then steps once so that buttons and preview can
    /// follow. The place counts within the list that is shown now.
    /// </summary>
    private void Choose(int place)
    {
        List.OnCellClick(List.Items[place]);
        scene.Step();
    }
}
