using System.Globalization;
using System.Text.Json.Serialization;
using LanternBeat.Core;
using LanternBeat.Gameplay;
using LanternBeat.Ui;

namespace LanternBeat.Progression;

/// <summary>Compares one number of a play with a target. Duels never pass, since their records don't have these numbers.</summary>
public abstract class ResultValueFilter<T> : BaseAchievementFilter, ILiveRecordFilter where T : struct, IComparable<T>, IFormattable
{
    public ComparisonKind compareModes = ComparisonKind.LESS_THAN;

    [JsonIgnore]
    public override string Description => $"{Label} {GameUtils.ComparisonSymbol(compareModes, StatusColors.Fail)} {Write(Target)}";

    protected abstract T Target { get; }

    /// <summary>Name of the number, in the player's language.</summary>
    protected abstract string Label { get; }

    public override bool Check(IAchievementContext? context) => context is AchievementContext { Record: var record and not DuelPlayResultRecord } && IsMet(record);

    /// <summary>Returns whether the target is out of reach, for numbers that only grow while a song plays.</summary>
    public virtual bool IsBroken(PlayResultRecord record) => compareModes switch
    {
        ComparisonKind.LESS_THAN => Read(record).CompareTo(Target) >= 0,
        ComparisonKind.EQUALS => Read(record).CompareTo(Target) > 0,
        _ => false,
    };

    public virtual string GetLiveProgressText(PlayResultRecord record) => Line(IsMet(record), record);

    public string GetResultText(AchievementContext context) => Line(Check(context), context.Record);

    protected abstract T Read(PlayResultRecord record);

    protected object[] Parts(bool isMet, PlayResultRecord record) =>
        [isMet ? StatusColors.Pass : StatusColors.Fail, Label, GameUtils.ComparisonSymbol(compareModes), Write(Target), Write(Read(record))];

    protected bool IsMet(PlayResultRecord record) => GameUtils.Matches(compareModes, Read(record).CompareTo(Target));

    private string Line(bool isMet, PlayResultRecord record) => TextTranslator.Translate("<color={0}>{1} {2} {3}: {4}</color>", Parts(isMet, record));

    // Seven digits are enough for an accuracy. Further ones are only rounding errors.
    private static string Write(T number) => number.ToString("G7", CultureInfo.CurrentCulture);
}
