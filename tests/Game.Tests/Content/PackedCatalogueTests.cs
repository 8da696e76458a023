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
}
