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
    public override string Description => TextTranslator.Translate("{0}: {1}", Label, TextTranslator.Translate(compareModes switch
    {
        ComparisonKind.LESS_THAN => "fewer than {0}",
        ComparisonKind.MORE_THAN => "more than {0}",
        _ => "exactly {0}",
    }, Write(Target)));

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

    public string GetLiveProgressText(PlayResultRecord record) =>
        StatusColors.Paint(TextTranslator.Translate("{0} · {1} so far", Description, Write(Read(record))), IsMet(record));

    public string GetResultText(AchievementContext context) =>
        StatusColors.Mark($"{Description} · {Write(Read(context.Record))}", Check(context));

    protected abstract T Read(PlayResultRecord record);

    // Digits after the seventh would only show rounding errors.
    protected virtual string Write(T number) => number.ToString("G7", CultureInfo.CurrentCulture);

    private bool IsMet(PlayResultRecord record) => GameUtils.Matches(compareModes, Read(record).CompareTo(Target));
}
