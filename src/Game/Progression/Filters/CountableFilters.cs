using System.Text.Json.Serialization;
using LanternBeat.Core;

namespace LanternBeat.Progression;

/// <summary>Counts how often its targets are met, until the count is high enough.</summary>
public abstract class BaseCountableFilter : TargetFilter
{
    public int count;

    /// <summary><see cref="ComparisonKind.EQUALS"/> means "at least" here, so that a count that has gone on still passes.</summary>
    public ComparisonKind compareModes = ComparisonKind.EQUALS;

    [JsonIgnore]
    public override AchievementProgress Progress => new(Math.Min(CurrentCount, count), count);

    /// <summary>Not supported: lists show a progress bar instead.</summary>
    [JsonIgnore]
    public override string Description => throw new NotSupportedException("What counts has no words for it.");

    [JsonIgnore]
    public abstract int CurrentCount { get; }

    public override bool Check(IAchievementContext? context)
    {
        if (achievementId.Length == 0)
            throw new InvalidOperationException("Achievement id is not assigned!");
        if (targets.Length == 0 || !targets.All(t => t.Check(context)))
            return false;
        IncreaseCount();
        return compareModes == ComparisonKind.EQUALS ? CurrentCount >= count : GameUtils.Compare(compareModes, CurrentCount, count);
    }

    public abstract void IncreaseCount();
}

/// <summary>A count that starts again with every run of the program.</summary>
public sealed class VolatineCountableFilter : BaseCountableFilter
{
    public int currentCount;

    [JsonIgnore]
    public override int CurrentCount => currentCount;

    public override void IncreaseCount() => currentCount++;
}

/// <summary>A count that is stored. There is one for each goal, so a goal can't have two such conditions.</summary>
public sealed class NoneVolatineCountableFilter : BaseCountableFilter
{
    [JsonIgnore]
    public override int CurrentCount => DataStores.Instance.AchievementStore.GetAchievementCounter(achievementId);

    public override void IncreaseCount() => DataStores.Instance.AchievementStore.IncreaseAchievementCounter(achievementId);
}
