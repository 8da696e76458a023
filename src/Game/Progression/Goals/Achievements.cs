using System.Text.Json.Serialization;
using LanternBeat.Content;

namespace LanternBeat.Progression;

/// <summary>A goal for finished songs, or for events during a play.</summary>
public sealed partial class GeneralAchievement : BaseAchievement
{
    public bool show = true;

    [JsonIgnore]
    public override bool Show => show;

    public override bool Check(IGameActivity? activity) =>
        activity is ActionEventActivity or FinishedSongActivity { Record.SongId: not Song.TutorialId } && Judge(activity);
}

/// <summary>A surprise: the goal isn't listed before it is reached.</summary>
public sealed class HiddenAchievement : BaseAchievement
{
    [JsonIgnore]
    public override bool Show => Collected;

    public override bool Check(IGameActivity? activity) => activity is FinishedSongActivity { Record.SongId: not Song.TutorialId } && Judge(activity);
}

/// <summary>A goal for plays that were lost.</summary>
public sealed class LostGameAchievement : BaseAchievement
{
    public bool show = true;

    [JsonIgnore]
    public override bool Show => show;

    public override bool Check(IGameActivity? activity) => activity is GameResultActivity && Judge(activity);
}
