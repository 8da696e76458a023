/*
 * Keeps the music paths of a song in the very list passed to the constructor, not a copy, so
 * AddPath also changes the caller's list.
 */
namespace LanternBeat.Chart;

/// <summary>The files of a song's music.</summary>
public sealed class SongMusicPathCollection(List<SongMusicPath> songMusicPaths)
{
    public List<SongMusicPath> songMusicPaths = songMusicPaths;

    public List<SongMusicPath> SongMusicPaths => songMusicPaths;

    public void AddPath(SongMusicPath path) => songMusicPaths.Add(path);
}

public sealed class SongMusicPath
{
    public string musicPreviewPath;
    public string musicInstPath;
    public string musicVoicesPath;
    public string extension;
}
