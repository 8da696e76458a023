using Engine;

namespace LanternBeat.Content;

/// <summary>Reads downloaded catalogues. If a single song can't be played, the whole catalogue is rejected.</summary>
internal static class SongDataFile
{
    private const string AssetName = "SongData";

    /// <summary>Returns null if the file is missing or isn't a playable catalogue. Can be called from any thread.</summary>
    public static SongData? Read(string path) => Read(path, isPlayed: true);

    /// <summary>Reads a catalogue of advertised songs, which needn't be playable. Returns null if the file isn't a catalogue.</summary>
    public static SongData? ReadAds(string path) => Read(path, isPlayed: false);

    private static SongData? Read(string path, bool isPlayed)
    {
        using var bundle = BundleFile.Open(path);
        if (bundle is null)
            return null;
        try
        {
            var data = BundleAssets.Load<SongData>(bundle, AssetName);
            if (data is null)
                Log.Error("Load song data failed: " + path);
            return data is not null && (!isPlayed || IsPlayable(data)) ? data : null;
        }
        catch (Exception wrong)   // downloaded files can be wrong in any way
        {
            Log.Error($"Load song data failed: {wrong.Message}");
            return null;
        }
    }

    /// <summary>Returns whether every song is packed with the game or has an address, and whether there are songs outside of events.</summary>
    private static bool IsPlayable(SongData data)
    {
        var broken = data.listSong.FindAll(s => !SafePath.IsInside(s.id)
            || s.isIncludeInBuild && !Resources.Has("maps/" + s.id) || s.NeedToAddDownloadLink);
        if (broken.Count > 0)
            Log.Error($"Load song data failed song is error:  - song name : {broken[0].songName} - song count error : {broken.Count}");

        // The weeks of events don't appear in the other lists, which must not be empty.
        var ofEvents = data.eventDataMasters.SelectMany(e => e.eventWeeksData).Select(w => w.weekId).ToHashSet();
        return broken.Count == 0 && data.listSong.Exists(s => !ofEvents.Contains(s.weekId));
    }
}
