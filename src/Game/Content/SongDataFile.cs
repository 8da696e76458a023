using Engine;

namespace LanternBeat.Content;

/// <summary>Catalogues that were downloaded. What doesn't hold what it promises is refused as a whole.</summary>
internal static class SongDataFile
{
    private const string AssetName = "SongData";

    /// <summary>Null for a file that is missing, no bundle, or no catalogue that could be played. May be called from any thread.</summary>
    public static SongData? Read(string path) => Read(path, isPlayed: true);

    /// <summary>The same for songs that are only advertised.</summary>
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
        catch (Exception wrong)   // files from elsewhere can be wrong in every way
        {
            Log.Error($"Load song data failed: {wrong.Message}");
            return null;
        }
    }

    /// <summary>Every song is packed with this game or has an address, and there are some to choose from.</summary>
    private static bool IsPlayable(SongData data)
    {
        var broken = data.listSong.FindAll(s => !SafePath.IsInside(s.id)
            || (s.isIncludeInBuild ? !Resources.Has("maps/" + s.id) : s.songUrlCollection.AllUrls.Count == 0));
        if (broken.Count > 0)
            Log.Error($"Load song data failed song is error:  - song name : {broken[0].songName} - song count error : {broken.Count}");

        // Events take their weeks out of the other lists. Something has to be left there.
        var ofEvents = data.eventDataMasters.SelectMany(e => e.eventWeeksData).Select(w => w.weekId).ToHashSet();
        return broken.Count == 0 && data.listSong.Exists(s => !ofEvents.Contains(s.weekId));
    }
}
