namespace LanternBeat.Content;

/// <summary>Yielded by a loading routine that has what it was asked for. A template without the wanted component gives null.</summary>
public sealed record ResourceLoadResult(object? LoadedObject);
