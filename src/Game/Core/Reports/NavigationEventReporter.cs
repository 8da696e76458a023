namespace LanternBeat.Core;

public sealed class NavigationEventReporter
{
    /// <param name="label">Name of the menu entry, such as FreePlay.</param>
    public void ReportClick(string label) => AnalyticsLog.ReportEvent($"INavigationMenu:click:{label}");
}
