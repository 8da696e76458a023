using System.Globalization;
using System.Text.Json.Serialization;
using LanternBeat.Gameplay;
using LanternBeat.Ui;

namespace LanternBeat.Progression;

/// <summary>Compares a play with those of all players. The result is only known at the end of the play.</summary>
public abstract class StandingFilter : BaseAchievementFilter, ILiveRecordFilter
{
    [JsonIgnore]
    public override string Description => TextTranslator.Translate("Get into {0}% of top players", Percent);

    /// <summary>Text of the target, for example "5" for the best 5 percent of all players.</summary>
    protected abstract string Percent { get; }

    public override bool Check(IAchievementContext? context) => context is AchievementContext { Record: var record and not DuelPlayResultRecord } && IsMet(record.TopPercent);

    public bool IsBroken(PlayResultRecord record) => false;

    public string GetLiveProgressText(PlayResultRecord record) => StatusColors.Paint(Description, isMet: false);

    public string GetResultText(AchievementContext context) => StatusColors.Mark(Description, Check(context));

    protected abstract bool IsMet(int topPercent);
}

public sealed class TopPercentFilter : StandingFilter
{
    public float rating;

    protected override string Percent => rating.ToString("G7", CultureInfo.CurrentCulture);

    protected override bool IsMet(int topPercent) => rating > topPercent;
}

/// <summary>Met by the best percent of all plays.</summary>
public sealed class MaxTopPercentFilter : StandingFilter
{
    protected override string Percent => "1";

    protected override bool IsMet(int topPercent) => topPercent <= 1;
}
