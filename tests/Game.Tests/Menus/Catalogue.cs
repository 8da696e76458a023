using Engine;
using LanternBeat.Content;

namespace LanternBeat.Menus;

/// <summary>A fresh game with a small catalogue: weeks a, b and c, written as <c>a1 a2 b1 c1</c>.</summary>
internal sealed class Catalogue
{
    public Catalogue(string songs, Action<SongData>? change = null, params (string, string)[] files)
    {
        Preferences.Close();
        Application.ForgetData();
        Scene = new TestScene(files);
        var data = new SongData { listSong = [.. songs.Split(' ').Select(id => new Song { id = id, songName = id, singer = "singer " + id[0], weekId = id[..1] })] };
        change?.Invoke(data);
        State = Scene.Add<LevelController>(c => c.songData = data);
    }

    public TestScene Scene { get; }

    public LevelController State { get; }

    public string Listed => string.Join(' ', State.listSong.Select(s => s.id));
}
