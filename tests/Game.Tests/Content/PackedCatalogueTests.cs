using System.IO.Compression;
using ContentServer;
using Engine;
using LanternBeat.Gameplay;
using Xunit;

namespace LanternBeat.Content;

public class PackedCatalogueTests
{
    public static TheoryData<string> PackedSongs()
    {
        _ = new TestScene(Assets.Folder);
        return [.. Resources.Load<SongData>("SongData")!.listSong.Where(s => s.isIncludeInBuild).Select(s => s.id)];
    }

    [Theory]
    [MemberData(nameof(PackedSongs))]
    public void EverySongHasItsStageMusicAndCharts(string id)
    {
        var scene = new TestScene(Assets.Folder);

        var map = scene.Add("maps/" + id).Need<MapData>();

        Assert.NotNull(map.musicInst);
        Assert.NotNull(map.musicVoice);
        Assert.Equal(4, map.noteDatas.Count);
        Assert.All([map.myPlayer, map.opPlayer, map.companionPlayer], Assert.NotNull);
    }

    [Fact]
    public void TheTrialServerHasWhatTheGameTakes()
    {
        string content = Path.Combine(AppContext.BaseDirectory, "content");
        string catalogue = Path.GetTempFileName();
        _ = new TestScene(Assets.Folder);
        File.WriteAllBytes(catalogue, BundleFolder.Pack(Path.Combine(content, "catalogue/SongData")));

        Assert.NotNull(SongDataFile.Read(catalogue)?.listSong.Find(s => s.id == "ferry-folk_drum"));
        Assert.Equal(Files(File.ReadAllBytes(Path.Combine(Assets.Folder, "bundles/ferry-folk_goldfish"))), Files(BundleFolder.Pack(Path.Combine(content, "bundles/ferry-folk_goldfish"))));
        File.Delete(catalogue);
    }

    private static IEnumerable<(string, uint)> Files(byte[] bundle) => new ZipArchive(new MemoryStream(bundle)).Entries.Select(e => (e.FullName, e.Crc32));
}
