namespace LanternBeat.Online;

public sealed class NavigationEventReporter
{
    /// <param name="label">Of the menu's entry, such as FreePlay.</param>
    public void ReportClick(string label) => AnalyticsLog.ReportEvent($"INavigationMenu:click:{label}");
}
