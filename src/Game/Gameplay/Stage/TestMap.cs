using Engine;
using LanternBeat.Content;
using LanternBeat.Core;
using LanternBeat.Menus;
using LanternBeat.Ui;

namespace LanternBeat.Gameplay;

/// <summary>Lets authors play one song directly from a test scene. Its files are always downloaded again.</summary>
public sealed class TestMap : SceneController
{
    public string testSong = "";

    /// <summary>Stage that is tested.</summary>
    public MapData? mapData;
    public GameDifficultMode gameDifficultMode = GameDifficultMode.normal;

    private static TestMap? current;

    /// <summary>The instance that was created last; null if there is none.</summary>
    public static TestMap? Instance => current.Alive();

    public void Test(Song? song)
    {
        if (song is null)
            return;
        GameConfig.NUM_HOUR_EXPIRE_DOWNLOAD_DATA = -1;
        SongCatalogue.Current.Data.ClearExpiredSongAssets();
        PlayGate.Start(PlaySetup.Current.ForSong(song.id) with { Difficulty = gameDifficultMode, IsTryWeek = false, IsContinued = true });
    }

    /// <summary>Only looks up the song.</summary>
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

    // Doesn't call the base class, because a test scene has neither sub-screens nor a list of songs.
    protected override void OnStart()
    {
    }
}
