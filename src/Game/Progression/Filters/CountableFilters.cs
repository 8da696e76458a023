using System.Text.Json.Serialization;
using LanternBeat.Core;

namespace LanternBeat.Progression;

/// <summary>Counts what meets its conditions until there is enough.</summary>
public abstract class BaseCountableFilter : TargetFilter
{
    public int count;

    /// <summary>For counts, <see cref="ComparisonKind.EQUALS"/> means reached: a count that went on stays good.</summary>
    public ComparisonKind compareModes = ComparisonKind.EQUALS;

    [JsonIgnore]
    public override AchievementProgress Progress => new(Math.Min(CurrentCount, count), count);

    /// <summary>Rows show a bar instead of words.</summary>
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

/// <summary>Counts within one run of the program.</summary>
public sealed class VolatineCountableFilter : BaseCountableFilter
{
    public int currentCount;

    [JsonIgnore]
    public override int CurrentCount => currentCount;

    public override void IncreaseCount() => currentCount++;
}

/// <summary>Counts for good. An achievement has one such count.</summary>
public sealed class NoneVolatineCountableFilter : BaseCountableFilter
{
    [JsonIgnore]
    public override int CurrentCount => DataStores.Instance.AchievementStore.GetAchievementCounter(achievementId);

    public override void IncreaseCount() => DataStores.Instance.AchievementStore.IncreaseAchievementCounter(achievementId);
}
