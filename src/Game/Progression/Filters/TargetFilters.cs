using System.Text.Json.Serialization;
using Engine;

namespace LanternBeat.Progression;

/// <summary>A condition made of other conditions. It shows their icon and their names.</summary>
public abstract class TargetFilter : BaseAchievementFilter, IIconFilter, IKeywordFilter
{
    public BaseAchievementFilter[] targets = [];

    [JsonIgnore]
    public IReadOnlyList<BaseAchievementFilter> Targets => targets;

    [JsonIgnore]
    public override bool IsAvatarAchievementFilter => targets.Any(t => t.IsAvatarAchievementFilter);

    [JsonIgnore]
    public Picture? Icon => (targets.FirstOrDefault(t => t.IsAvatarAchievementFilter) as IIconFilter)?.Icon;

    public string ReplaceKeywords(string text) => targets.OfType<IKeywordFilter>().Aggregate(text, (t, filter) => filter.ReplaceKeywords(t));
}

public enum MultipleConditionMode
{
    AND = 0,
    OR = 1,
}

/// <summary>Met if all of its conditions are met or, with <see cref="MultipleConditionMode.OR"/>, one of them.</summary>
public sealed class MultipleFilter : TargetFilter
{
    public MultipleConditionMode ConditionMode;

    [JsonIgnore]
    public override string Description => "";

    public override bool Check(IAchievementContext? context) => targets.Length > 0
        && (ConditionMode == MultipleConditionMode.OR ? targets.Any(t => t.Check(context)) : targets.All(t => t.Check(context)));
}
