using Engine;

namespace LanternBeat.Content;

/// <summary>Open bundle with the stage of a song.</summary>
internal sealed record LoadedMap(Song Song, string Path, Bundle Bundle);
