/*
 * Nests conditions in two levels: an OrFilter holds CombinedFilters, and each of those holds
 * single conditions. Check asks all of them, while the live methods of a CombinedFilter only reach
 * parts that are ILiveRecordFilter. The OrFilter passes each call on to its combinations.
 */
using System.Text.Json.Serialization;
using LanternBeat.Gameplay;

namespace LanternBeat.Progression;

/// <summary>Met if all of its conditions are met.</summary>
public sealed class CombinedFilter : BaseAchievementFilter, ILiveRecordFilter
{
    public List<BaseAchievementFilter> filters = [];

    [JsonIgnore]
    public override string Description => string.Join(" & ", filters.Select(f => f.Description));

    private IEnumerable<ILiveRecordFilter> Live => filters.OfType<ILiveRecordFilter>();

    /// <summary>
    /// Stops at the first unmet condition, so a counting filter only counts if those before it are
    /// met. An empty list is met.
    /// </summary>
    public override bool Check(IAchievementContext? context) => filters.TrueForAll(f => f.Check(context));

    /// <summary>
    /// One broken part is enough, since all must be met.
    /// </summary>
    public bool IsBroken(PlayResultRecord record) => Live.Any(f => f.IsBroken(record));

    public string GetLiveProgressText(PlayResultRecord record) => string.Join('\n', Live.Select(f => f.GetLiveProgressText(record)));

    public string GetResultText(AchievementContext context) => string.Join('\n', Live.Select(f => f.GetResultText(context)));
}

/// <summary>Met if one of its combinations is met.</summary>
public sealed class OrFilter : BaseAchievementFilter, ILiveRecordFilter
{
    public List<CombinedFilter> orCollection = [];

    [JsonIgnore]
    public override string Description => string.Join('\n', orCollection.Select(f => f.Description));

    public override bool Check(IAchievementContext? context) => orCollection.Exists(f => f.Check(context));

    /// <summary>
    /// Broken only when no combination is left: with two, one may fail and the other still counts.
    /// </summary>
    public bool IsBroken(PlayResultRecord record) => orCollection.TrueForAll(f => f.IsBroken(record));

    public string GetLiveProgressText(PlayResultRecord record) => string.Join('\n', orCollection.Select(f => f.GetLiveProgressText(record)));

    public string GetResultText(AchievementContext context) => string.Join('\n', orCollection.Select(f => f.GetResultText(context)));
}
