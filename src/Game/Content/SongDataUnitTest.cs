using Engine;

namespace LanternBeat.Content;

/// <summary>Check for authors, with a scene of its own: logs which songs of a catalogue have no stage, no chart or no address.</summary>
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

        foreach (var song in songData.GetSongsNeedingDownloadLink())
            Log.Error("Download link missing " + song.id);
        Log.Info("Song data self-check finished");
    }
}
