/*
 * Checks the two tabs that choose whether notes fall or rise, and the lock on the rising ones. The
 * constructor builds the component with bare tabs and a lock icon, Show gives it a song and a
 * mode, and SwapGameNote presses for the other direction. While rising notes are locked, that
 * press starts an ad, and only its end unlocks them. Shown turns the resulting state into a short
 * text to compare.
 */
using Engine;
using LanternBeat.Content;
using LanternBeat.Core;
using Xunit;

namespace LanternBeat.Menus;

public sealed class NoteDirectionTests : FreshStores
{
    private readonly TestScene scene;
    private readonly SelectGameNoteDirection tabs;

    public NoteDirectionTests()
    {
        scene = new(Assets.Folder);
        GameConfig.IS_LOCK_NOTE_UP = 1;
        TabHeader Tab(string name) => new SceneObject(name, Scenes.Root).Add<TabHeader>();
        tabs = scene.Add<SelectGameNoteDirection>(t => (t.tabNoteUp, t.tabNoteDown, t.iconNoteUpLock) = (Tab("Up"), Tab("Down"), new SceneObject("Lock", Scenes.Root)));
    }

    [Theory]
    [InlineData(false, "falls, locked")]
    [InlineData(true, "rises")]
    public void RisingNotesAreUnlockedByWatchingAnAdToItsEnd(bool toTheEnd, string expected)
    {
        Show(GameMode.FreePlay);
        scene.Step();
        tabs.SwapGameNote();
        // Escape after three seconds breaks off the ad. Without it, the ten seconds that follow
        // bring the ad to its end.
        scene.Run(3);
        if (!toTheEnd)
            scene.Strike(Key.Escape);
        scene.Run(10);

        Assert.Equal(expected, Shown());
        Show(GameMode.StoryMode);
        Assert.EndsWith("locked", Shown(), StringComparison.Ordinal);   // each mode is unlocked separately
    }

    [Fact]
    public void WhatIsUnlockedChangesAtOnceAndBack()
    {
        // The unlocking is kept by song id and mode rather than in this object, since Show makes
        // another Song with the same id.
        new Song { id = "moon" }.SetNoteUpUnlocked(GameMode.FreePlay);
        Show(GameMode.FreePlay);

        tabs.SwapGameNote();
        Assert.Equal("rises", Shown());
        tabs.SwapGameNote();
        Assert.Equal("falls", Shown());
    }

    [Fact]
    public void SongsWithoutRisingNotesHaveNoTabs()
    {
        tabs.Init(new Song { id = "moon", hasNoteUpMode = false }, GameMode.FreePlay);

        Assert.False(tabs.Object.IsActive);
    }

    private void Show(GameMode mode) => tabs.Init(new Song { id = "moon" }, mode);

    /// <summary>
    /// Also holds the rule that exactly one tab is active and that it agrees with noteDirection, so
    /// a half-finished swap fails here before any text is compared.
    /// </summary>
    private string Shown()
    {
        Assert.NotEqual(tabs.tabNoteUp.active, tabs.tabNoteDown.active);
        Assert.Equal(tabs.tabNoteUp.active, tabs.noteDirection == NoteDirection.DOWN_TO_UP);
        return (tabs.tabNoteUp.active ? "rises" : "falls") + (tabs.iconNoteUpLock.IsActive ? ", locked" : "");
    }
}
