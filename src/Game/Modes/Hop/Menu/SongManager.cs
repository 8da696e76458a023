/*
 * Builds the list once, on creation: each song loaded from the folder gets its own clone of
 * songHolderPrefab under contentHolder.
 */
using Engine;

namespace Plinkrow;

/// <summary>Lists all songs of a folder.</summary>
public sealed class SongManager : Component
{
    public SceneObject songHolderPrefab;
    public SceneObject contentHolder;
    public string folder = "Songs";

    protected override void OnCreate()
    {
        foreach (var song in Resources.LoadAll<SongPlinkrow>(folder))
            songHolderPrefab.Clone(contentHolder).Need<SongHolder>().SetSong(song);
    }
}
