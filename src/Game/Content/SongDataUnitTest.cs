using Engine;

namespace LanternBeat.Content;

/// <summary>For authors, in a scene of their own: says which songs of a catalogue lack their stage or chart.</summary>
public sealed class SongDataUnitTest : Component
{
    public SongData songData;

    protected override void OnStart()
    {
        foreach (var song in songData.listSong)
        {
            if (song.isIncludeInBuild && Resources.Load<SceneObject>("maps/" + song.id) is null)
                Log.Error("Stage missing in build " + song.id);
            if (Resources.Load<TextAsset>("Level/" + song.GetFileIdOrId()) is not { Text.Length: > 0 })
                Log.Error("Chart missing in build " + song.id);
        }

        Log.Info("Song data self-check finished");
    }
}
