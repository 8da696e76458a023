/*
 * Checks the shipped assets and the trial server's content against the catalogue that describes
 * them. Some tests only compare names, attributes and checksums of files, while others load a real
 * stage or play the story through a LevelController. Each test makes its own TestScene over the
 * asset folder before it touches resources.
 */
using System.IO.Compression;
using System.Xml.Linq;
using ContentServer;
using Engine;
using LanternBeat.Core;
using LanternBeat.Gameplay;
using LanternBeat.Menus;
using Xunit;

namespace LanternBeat.Content;

public class PackedCatalogueTests
{
    [Fact]
    public void EverySongHasItsStageMusicAndCharts()
    {
        _ = new TestScene(Assets.Folder);
        var packed = Resources.Load<SongData>("SongData")!.listSong.FindAll(s => s.isIncludeInBuild);

        Assert.All(packed.SelectMany(FilesOf), file => Assert.True(File.Exists(Path.Combine(Assets.Folder, file)), file));
        // Assert.All accepts an empty list, so without this line a catalogue with no packed songs
        // would pass.
        Assert.NotEmpty(packed);
    }

    [Fact]
    public void AStageBringsItsSingersMusicAndCharts()
    {
        var scene = new TestScene(Assets.Folder);

        var map = scene.Add("maps/puddle-frog").Need<MapData>();

        Assert.NotSame(map.musicInst!, map.musicVoice!);
        Assert.Equal(4, map.noteDatas.Count);
        // A missing singer becomes null in this list and so fails the comparison by position,
        // instead of throwing.
        Assert.Equal(["Player", "Opponent", "Companion"], new[] { map.myPlayer, map.opPlayer, map.companionPlayer }.Select(c => c?.Object.Name));
    }

    [Fact]
    public void WhoeverPlaysTheStoryThroughHasOpenedAllOfIt()
    {
        // Progress kept from another test could open more than week 0, so this comes before the
        // controller is added.
        Preferences.Close();
        var state = new TestScene(Assets.Folder).Add<LevelController>();
        Assert.Equal([0], Open(state));

        state.StartGame(GameMode.StoryMode, "", isTryWeek: false);
        var played = new List<string>();
        // Ends when there is no next song or when one repeats; without the second condition a
        // story that leads back to its start would loop forever.
        for (var song = state.GetCurrentSong(); song is not null && !played.Contains(song.id); song = state.NextSong())
            played.Add(song.id);

        Assert.Equal(state.listSong.Select(s => s.id), played);
        Assert.Equal(state.weeksInfo.Select(w => w.week), Open(state));
    }

    [Fact]
    public void TheTrialServerHasWhatTheGameTakes()
    {
        string content = Path.Combine(AppContext.BaseDirectory, "content");
        string catalogue = Path.GetTempFileName();
        _ = new TestScene(Assets.Folder);
        // SongDataFile.Read takes a path, so the served folder is first packed into a temporary
        // file, just as a download would lie on the disk.
        File.WriteAllBytes(catalogue, BundleFolder.Pack(Path.Combine(content, "catalogue/SongData")));

        Assert.NotNull(SongDataFile.Read(catalogue)?.listSong.Find(s => s.id == "ferry-folk_drum"));
        Assert.Equal(Shared(Path.Combine(Assets.Folder, "SongData.json")), Shared(Path.Combine(content, "catalogue/SongData/SongData.json")));
        // Compares entry names and checksums in their order, not the raw archives, whose bytes can
        // differ through time stamps or compression though the files are equal.
        Assert.Equal(Files(File.ReadAllBytes(Path.Combine(Assets.Folder, "bundles/ferry-folk_goldfish"))), Files(BundleFolder.Pack(Path.Combine(content, "bundles/ferry-folk_goldfish"))));
        File.Delete(catalogue);
    }

    // Returns all lines but the version and the song that only the server has.
    private static IEnumerable<string> Shared(string catalogue) =>
        File.ReadLines(catalogue).Where(static line => !line.Contains("buildVersion", StringComparison.Ordinal) && !line.Contains("ferry-folk_drum", StringComparison.Ordinal));

    private static IEnumerable<(string, uint)> Files(byte[] bundle) => new ZipArchive(new MemoryStream(bundle)).Entries.Select(e => (e.FullName, e.Crc32));

    // Loading them all would decode an hour of music.
    private static IEnumerable<string> FilesOf(Song song)
    {
        var map = XElement.Load(Path.Combine(Assets.Folder, $"maps/{song.id}.xml"));
        // The map is named after the song's own id, but sound, cover and charts after this one, so
        // songs with different ids can share them.
        string music = song.GetFileIdOrId();
        Assert.Equal((song.id, music), ((string?)map.Attribute("name"), (string?)map.Attribute("song")));
        // A map without an opponent attribute needs Characters/stage/default-op.xml. The normal
        // chart is the one without a suffix.
        return
        [
            $"Stages/{(string?)map.Attribute("stage")}/stage.xml", $"Characters/stage/{(string?)map.Attribute("opponent") ?? "default-op"}.xml",
            $"Songs/{music}.inst.ogg", $"Songs/{music}.voices.ogg", $"Covers/{music}.svg",
            $"Level/{music}-easy.json", $"Level/{music}.json", $"Level/{music}-hard.json", $"Level/{music}-hell.json",
        ];
    }

    private static IEnumerable<int> Open(LevelController state) =>
        state.weeksInfo.Select(w => w.week).Where(week => state.IsWeekUnlocked(GameMode.StoryMode, week));
}
