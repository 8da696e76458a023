/*
 * Supplies the numbers that ResultValueFilter compares: each class names its target, its label and
 * the record value to read. The base class does the comparing and wording. MissFilter adds a limit
 * that lets everything pass, and AccuracyFilter adapts the base to a number that can fall.
 */
using System.Text.Json.Serialization;
using LanternBeat.Core;
using LanternBeat.Gameplay;
using LanternBeat.Ui;

namespace LanternBeat.Progression;

/// <summary>
/// With perfect at 10, LESS_THAN is broken by the tenth hit and EQUALS by the eleventh.
/// </summary>
public sealed class PerfectFilter : ResultValueFilter<int>
{
    public int perfect;

    protected override int Target => perfect;

    protected override string Label => TextTranslator.Translate("Perfect");

    protected override int Read(PlayResultRecord record) => record.PerfectCount;
}

public sealed class GoodFilter : ResultValueFilter<int>
{
    public int good;

    protected override int Target => good;

    protected override string Label => TextTranslator.Translate("Good");

    protected override int Read(PlayResultRecord record) => record.GoodCount;
}

public sealed class CoolFilter : ResultValueFilter<int>
{
    public int cool;

    protected override int Target => cool;

    protected override string Label => TextTranslator.Translate("Cool");

    protected override int Read(PlayResultRecord record) => record.CoolCount;
}

public sealed class ScoreFilter : ResultValueFilter<int>
{
    public int score;

    protected override int Target => score;

    protected override string Label => TextTranslator.Translate("Score");

    protected override int Read(PlayResultRecord record) => record.Score;
}

public sealed class MissFilter : ResultValueFilter<int>
{
    public int totalMiss;

    /// <summary>A condition that every play meets, even a duel.</summary>
    public static MissFilter UnlimitMissFilter => new() { totalMiss = int.MaxValue };

    /// <summary>
    /// The target alone decides the wording: 0 gives "No miss", while 1 with LESS_THAN gives "fewer
    /// than 1".
    /// </summary>
    [JsonIgnore]
    public override string Description => totalMiss < 1 ? TextTranslator.Translate("No miss") : base.Description;

    protected override int Target => totalMiss;

    protected override string Label => TextTranslator.Translate("Misses");

    /// <summary>
    /// Both tests are needed, because int.MaxValue only means "no limit" together with LESS_THAN.
    /// </summary>
    private bool IsUnlimited => totalMiss == int.MaxValue && compareModes == ComparisonKind.LESS_THAN;

    /// <summary>
    /// Skips the base check, which would reject duels. A null or different context still fails.
    /// </summary>
    public override bool Check(IAchievementContext? context) => IsUnlimited ? context is AchievementContext : base.Check(context);

    protected override int Read(PlayResultRecord record) => record.MissCount;
}

public sealed class AccuracyFilter : ResultValueFilter<float>
{
    /// <summary>In percent.</summary>
    public float accuracy;

    protected override float Target => accuracy;

    protected override string Label => TextTranslator.Translate("Accuracy");

    /// <summary>Returns false, since the accuracy can still rise and fall.</summary>
    public override bool IsBroken(PlayResultRecord record) => false;

    protected override float Read(PlayResultRecord record) => record.Accuracy;

    /// <summary>
    /// Only the text is rounded; Check compares the full value.
    /// </summary>
    protected override string Write(float number) => TextTranslator.Translate("{0}%", base.Write(number));
}
