namespace LanternBeat.Content;

/// <summary>Yielded by a loading routine that was successful. The object is null if the template doesn't have the component that was asked for.</summary>
public sealed record ResourceLoadResult(object? LoadedObject);
