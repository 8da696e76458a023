/*
 * Follows the song catalogue from the server to the cache and into LevelController. StartAndLoad
 * imitates a start of the program: it sets the server, builds a new scene over the files left on
 * the disk, waits until songs and advertised songs are both settled, and counts the announcements.
 * Calling it twice in one test therefore shows what survives a restart. The tests cover fresh,
 * cached, refused and damaged catalogues, and the events that a catalogue can describe.
 */
using Engine;
using LanternBeat.Core;
using LanternBeat.Menus;
using LanternBeat.Progression;
using Xunit;

namespace LanternBeat.Content;

public sealed class SongDataLoaderTests : ContentWorld
{
    /// <summary>
    /// The smallest catalogue with both kinds of song: one that is packed, and one that is not and
    /// therefore names a URL to fetch it from.
    /// </summary>
    private const string Good = """{ "listSong": [{ "id": "first-lantern", "weekId": "a" }, { "id": "far", "weekId": "b", "isIncludeInBuild": false, "songUrlCollection": { "songUrls": [{ "difficultMode": "normal", "assetUrl": "bundles/far" }] } }] }""";

    [Fact]
    public void WithoutAServerThePackedCatalogueServesAtOnce()
    {
        var loader = Start();
        // A short fixed run instead of a wait, since without a server both flags must be set
        // almost at once.
        Scene.Run(0.1f);

        Assert.True(loader.isDownloadedSongData && loader.isDownloadedSongDataAds);
        Assert.NotNull(LevelController.ins.GetSong("patchwork-dragon"));
        Assert.Equal(0, Server.Requests);
    }

    [Fact]
    public void ANewCatalogueIsInstalledOnceAndTheNextStartTakesItFromTheCache()
    {
        Serve("catalogue/SongData", Bundle(("SongData.json", Good)));

        Assert.Equal(1, StartAndLoad(Server.Address));
        Assert.Equal("first-lantern far", Listed);
        Assert.False(SongData.IsExpired);
        // Taken after the first start has settled, so that the difference below belongs to the
        // second start alone.
        int requests = Server.Requests;

        Assert.Equal(1, StartAndLoad(Server.Address));
        Assert.Equal("first-lantern far", Listed);
        Assert.Equal(requests + 1, Server.Requests);   // one request more, for the advertised songs; there are none
    }

    [Fact]
    public void TestersCanStayWithThePackedCatalogue()
    {
        Serve("catalogue/SongData", Bundle(("SongData.json", Good)));
        PlayerProgressStore.SetEnableRemoteConfigLoadSongData(false);
        PlayerProgressStore.IsDebugMode = true;
        Assert.Equal(0, StartAndLoad(Server.Address));

        // The stored choice remains, but it counts only in debug mode, so the same server now
        // delivers its catalogue.
        PlayerProgressStore.IsDebugMode = false;
        Assert.Equal(1, StartAndLoad(Server.Address));
    }

    [Theory]
    [InlineData("/cut")]
    [InlineData("/damaged")]
    [InlineData("/empty")]
    [InlineData("/gone")]
    public void AServerThatDiesLeavesTheLastCatalogue(string trouble)
    {
        Serve("catalogue/SongData", Bundle(("SongData.json", Good)));
        // Fills the cache. The later starts announce nothing and must still list these two songs,
        // which can only come from there.
        StartAndLoad(Server.Address);

        Assert.Equal(0, StartAndLoad(Server.Address + trouble));
        Assert.Equal("first-lantern far", Listed);
        // An address where no server of this test listens, so the connection itself fails rather
        // than the answer.
        Assert.Equal(0, StartAndLoad("http://127.0.0.1:1"));
        Assert.Equal("first-lantern far", Listed);
    }

    /// <summary>
    /// Each case breaks one rule: a song that is neither packed nor marked as such, a download
    /// without a URL, an id that leads out of the folder, null in place of a week, list or entry,
    /// no songs at all, an event week with neither name nor settings, an icon of an unknown singer,
    /// and text that is no JSON. The first also holds a good song, which must not be taken over
    /// alone.
    /// </summary>
    [Theory]
    [InlineData("""{ "listSong": [{ "id": "first-lantern" }, { "id": "not-in-this-game" }] }""")]
    [InlineData("""{ "listSong": [{ "id": "far", "isIncludeInBuild": false }] }""")]
    [InlineData("""{ "listSong": [{ "id": "../preferences", "isIncludeInBuild": false, "songUrlCollection": { "songUrls": [{ "difficultMode": "normal", "assetUrl": "x" }] } }] }""")]
    [InlineData("""{ "listSong": [{ "id": "first-lantern", "weekId": null }] }""")]
    [InlineData("""{ "listSong": null }""")]
    [InlineData("""{ "listSong": [null] }""")]
    [InlineData("""{ "listSong": [] }""")]
    [InlineData("""{ "listSong": [{ "id": "first-lantern", "weekId": "a" }], "weeksRelationships": [{ "weekId": "a", "nextWeeksId": [null] }] }""")]
    [InlineData("""{ "listSong": [{ "id": "first-lantern", "weekId": "a" }], "eventDataMasters": [{ "eventId": "e", "eventWeeksData": [null] }] }""")]
    [InlineData("""{ "listSong": [{ "id": "first-lantern", "weekId": "a" }], "eventDataMasters": [{ "eventId": "e", "eventWeeksData": [{ "weekId": "a" }] }] }""")]
    [InlineData("""{ "listSong": [{ "id": "first-lantern", "opCharacterIcon": "Characters/nobody" }] }""")]
    [InlineData("nonsense")]
    public void ACatalogueThatLiesIsRefusedAsAWhole(string lie)
    {
        Serve("catalogue/SongData", Bundle(("SongData.json", lie)));

        Assert.Equal(0, StartAndLoad(Server.Address));

        Assert.NotNull(LevelController.ins.GetSong("patchwork-dragon"));
        // A refused catalogue must not reach the cache, where the next start would find it, and
        // must not count as fresh.
        Assert.False(File.Exists(SongData.AbsoluteCachedSongDataAssetPath));
        Assert.True(SongData.IsExpired);
    }

    [Fact]
    public void ACatalogueThatWasDamagedOnDiskGivesWayToThePackedOne()
    {
        // Written before the loader exists, because the file is read while it starts; the test
        // runs no frames afterwards.
        Directory.CreateDirectory(Path.GetDirectoryName(SongData.AbsoluteCachedSongDataAssetPath)!);
        File.WriteAllText(SongData.AbsoluteCachedSongDataAssetPath, "half a ca");

        Start();

        Assert.NotNull(LevelController.ins.GetSong("patchwork-dragon"));
        // The unreadable file is also deleted, so that it can't get in the way again.
        Assert.False(File.Exists(SongData.AbsoluteCachedSongDataAssetPath));
    }

    [Fact]
    public void AnEventCanGiveAParticularSinger()
    {
        // The settings are matched to the event's weeks by index. Week 0 has no name and gets "By
        // the Pond"; setting 1 brings no name, so "On the Hill" stays and only the difficulty
        // becomes hell.
        Serve("catalogue/SongData", Bundle(("SongData.json", """
            { "listSong": [{ "id": "first-lantern", "weekId": "a" }, { "id": "goldfish", "weekId": "b" }],
              "eventDataMasters": [{ "eventId": "party", "eventWeeksData": [{ "weekId": "b" }, { "weekId": "c", "weekName": "On the Hill" }] }],
              "eventData": { "eventId": "party", "listWeekSetting": [{ "index": 0, "weekName": "By the Pond", "hardMode": "hard" }, { "index": 1, "hardMode": "hell" }],
                "listEventReward": [{ "weekIndex": 0, "rewardType": "OpponentCharacter", "rewardId": "frog" }] } }
            """)));
        StartAndLoad(Server.Address);
        var weeks = SongCatalogue.Current.RunningEvents[0].eventWeeksData;
        Assert.Equal([("By the Pond", GameDifficultMode.hard), ("On the Hill", GameDifficultMode.hell)], weeks.Select(w => (w.weekName, w.gameDifficultMode)));

        EventController.HandleReceiveReward("party", weeks[0]);

        // The reward for weekIndex 0 is an opponent, so the unlock is looked up under the "OP-"
        // prefix and not under the empty one of players.
        Assert.True(PlayerProgressStore.IsCharacterUnlocked("OP-", "frog"));
    }

    private static string Listed => string.Join(' ', LevelController.ins.listSong.Select(s => s.id));

    /// <summary>Starts the loader as the program does, with the files that are on the disk.</summary>
    private SongDataLoaderController Start()
    {
        Scene = new TestScene(Assets.Folder);
        RemoteConfig.Source = new RemoteValueFile(Path.Combine(Application.DataFolder, "remote-config.json"));
        Scene.Add<RemoteConfig>();
        Scene.Add<LevelController>();
        return Scene.Add<SongDataLoaderController>();
    }

    /// <summary>Returns how many new catalogues were announced.</summary>
    private int StartAndLoad(string server)
    {
        GameConfig.CONTENT_HOST = server;
        int announced = 0;
        var loader = Start();
        // Added after Start has returned, so an announcement made during the start itself would
        // not be counted.
        loader.onDownloadedSongData.Add(() => announced++);
        Scene.WaitFor(() => loader.isDownloadedSongData && loader.isDownloadedSongDataAds);
        return announced;
    }
}
