namespace LanternBeat.Content;

/// <summary>Which weeks follow a story week, and which of them it unlocks.</summary>
public sealed class WeekRelationship
{
    public string weekId = "";
    public string[] nextWeeksId = [];
    public string[] previousWeeksId = [];
    public string[] nextWeeksIdCanUnlock = [];
}
