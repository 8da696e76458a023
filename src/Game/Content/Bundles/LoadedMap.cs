using Engine;

namespace LanternBeat.Content;

/// <summary>An open bundle with the stage of a song.</summary>
internal sealed record LoadedMap(Song Song, string Path, Bundle Bundle);
