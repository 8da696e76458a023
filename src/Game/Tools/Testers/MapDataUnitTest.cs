using Engine;
using LanternBeat.Gameplay;

namespace LanternBeat.Tools;

/// <summary>Check for authors, with a scene of its own: logs which stages have no music, or the music of another song.</summary>
public sealed class MapDataUnitTest : Component
{
    public MapData[] listMap = [];

    public void TestAllMusicFileInMapData()
    {
        Log.Info("TestAllMusicFileInMapData");
        foreach (var map in listMap)
        {
            string stage = map.Object.Name;
            if (map.OpenMusic() is not { } music)
                Log.Error("No music file set for stage " + stage);
            else if (!IsOf(music, stage))
                Log.Error("Instrumental file does not match stage " + stage);
            if (map.musicVoice is not null && !IsOf(map.musicVoice, stage))
                Log.Error("Voice file does not match stage " + stage);
        }
    }

    protected override void OnStart() => TestAllMusicFileInMapData();

    /// <summary>Compares the start of the file name with the stage: it is "paper-moon" in <c>paper-moon.voices</c> and <c>paper-moon_Voices</c>.</summary>
    private static bool IsOf(Sound music, string stage) =>
        stage.Contains(Path.GetFileName(music.Path).Split('_', '.')[0], StringComparison.OrdinalIgnoreCase);
}
