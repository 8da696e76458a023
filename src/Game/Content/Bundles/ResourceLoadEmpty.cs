namespace LanternBeat.Content;

/// <summary>Yielded by a loading routine that found nothing.</summary>
public sealed record ResourceLoadEmpty;
