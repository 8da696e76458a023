using Engine;
using LanternBeat.Core;
using LanternBeat.Gameplay;
using LanternBeat.Menus;
using LanternBeat.Ui;

namespace LanternBeat.Content;

/// <summary>For authors: plays one song straight from a test scene, downloaded anew.</summary>
public sealed class TestMap : SceneController
{
    public string testSong = "";

    /// <summary>The stage under test.</summary>
    public MapData? mapData;
    public GameDifficultMode gameDifficultMode = GameDifficultMode.normal;

    private static TestMap? current;

    /// <summary>The one that was created last.</summary>
    public static TestMap? Instance => current.Alive();

    public void Test(Song? song)
    {
        if (song is null)
            return;
        GameConfig.NUM_HOUR_EXPIRE_DOWNLOAD_DATA = -1;
        LevelController.ins.songData?.ClearExpiredSongAssets();
        Play(LevelController.ins.setup.ForSong(song.id) with { Difficulty = gameDifficultMode, IsTryWeek = false, IsContinued = true });
    }

    /// <summary>Only looks the song up.</summary>
    public void Test(string songId) => LevelController.ins.GetSong(songId);

    protected override void OnCreate()
    {
        current = this;
        Services.Keep(this);
        if (testSong.Length > 0)
            return;
        mapData ??= Scenes.Find<MapData>();
        mapData?.SetActive(false);
    }

    // Neither the sub-screens nor the song list of an ordinary scene.
    protected override void OnStart()
    {
    }
}
