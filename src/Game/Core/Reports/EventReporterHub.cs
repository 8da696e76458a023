namespace LanternBeat.Core;

/// <summary>Gives access to the reporters, which log what players do.</summary>
public sealed class EventReporterHub
{
    private EventReporterHub() { }

    public static EventReporterHub Instance { get; } = new();

    public GameEventReporter Game { get; } = new();

    public BannerEventReporter Banner { get; } = new();

    public ChallengeEventReporter Challenge { get; } = new();

    public NavigationEventReporter Navigation { get; } = new();
}
