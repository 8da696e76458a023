using System.Globalization;
using System.Text.Json.Serialization;
using LanternBeat.Core;
using LanternBeat.Ui;

namespace LanternBeat.Progression;

public sealed class GameModeFilter : BaseAchievementFilter, IKeywordFilter
{
    public GameMode gameMode;

    /// <summary>If false, the condition is met in every mode but this one.</summary>
    public bool playedInMode = true;

    [JsonIgnore]
    public GameMode GameMode => gameMode;

    [JsonIgnore]
    public bool PlayedInMode => playedInMode;

    [JsonIgnore]
    public override string Description => TextTranslator.Translate("Finish song in <color=#00FF00>{0}</color> mode", ModeName);

    private string ModeName => TextTranslator.Translate(ModeInfo.Of(gameMode).Title);

    public override bool Check(IAchievementContext? context) => context is AchievementContext played && played.Record.GameMode == gameMode == playedInMode;

    public string ReplaceKeywords(string text) => text.Contains("~mode~", StringComparison.Ordinal)
        ? text.Replace("~mode~", $"<color={StatusColors.Pass}>{ModeName}</color>", StringComparison.Ordinal) : text;
}

public sealed class DifficultyModeFilter : BaseAchievementFilter
{
    public GameDifficultMode difficultMode;

    [JsonIgnore]
    public override string Description => TextTranslator.Translate("Play in {0} mode", TextTranslator.Translate($"{difficultMode}"));

    public override bool Check(IAchievementContext? context) => context is AchievementContext played && played.Record.Difficulty == difficultMode;
}

/// <summary>Met if notes rose, in whatever mode. A goal also needs a <see cref="GameModeFilter"/> to lead the player to one.</summary>
public sealed class RisingNotesFilter : BaseAchievementFilter
{
    [JsonIgnore]
    public override string Description => TextTranslator.Translate("Rising Notes");

    public override bool Check(IAchievementContext? context) => context is AchievementContext { Record.HadRisingNotes: true };
}

/// <summary>Met if exactly this many lanes were used.</summary>
public sealed class LimitLaneFilter : BaseAchievementFilter
{
    public int limitLane;

    [JsonIgnore]
    public override string Description => TextTranslator.Translate("Only press on {0} lanes", limitLane);

    public override bool Check(IAchievementContext? context) => context is AchievementContext played && played.Record.DistinctLaneCount == limitLane;
}

/// <summary>Met on one day of the week, between two hours.</summary>
public sealed class PlayAtDayOfWeekFilter : BaseAchievementFilter
{
    public DayOfWeek dayOfWeek;

    /// <summary>Hours of the day. The last one counts to its end.</summary>
    public float fromHour, toHour;

    [JsonIgnore]
    public override string Description => TextTranslator.Translate(
        "Playing from {0} to {1} on {2}", Hour(fromHour), Hour(toHour), TextTranslator.Translate($"{dayOfWeek}"));

    public override bool Check(IAchievementContext? context) =>
        context is AchievementContext { Record.Date: var date } && date.DayOfWeek == dayOfWeek && fromHour <= date.Hour && date.Hour <= toHour;

    private static string Hour(float hour) => hour.ToString("G7", CultureInfo.CurrentCulture);
}

/// <summary>Met when an event with this id is fired, for example by an animation.</summary>
public sealed class ActionEventFilter : BaseAchievementFilter
{
    public string eventId = "";

    [JsonIgnore]
    public override string Description => $"{TextTranslator.Translate("Hit")} {eventId}";

    public override bool Check(IAchievementContext? context) => context is ActionEventContext happened && happened.ActionEvent.eventId == eventId;
}
