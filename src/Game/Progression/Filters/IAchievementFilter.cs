using Engine;
using LanternBeat.Gameplay;

namespace LanternBeat.Progression;

/// <summary>A condition of a goal or a challenge.</summary>
public interface IAchievementFilter
{
    /// <summary>Returns whether the condition is met. Returns false for kinds of context that it can't judge.</summary>
    bool Check(IAchievementContext? context);

    AchievementProgress Progress { get; }
}

/// <summary>A condition that names a song or a week, and can show the icon of its opponent.</summary>
public interface IIconFilter
{
    Picture? Icon { get; }
}

/// <summary>A condition that puts names into the texts of its goal.</summary>
public interface IKeywordFilter
{
    string ReplaceKeywords(string text);
}

/// <summary>A condition about numbers of a play, which can be followed while the song plays.</summary>
public interface ILiveRecordFilter
{
    /// <summary>Returns whether the play can't meet the condition any more, whatever happens next.</summary>
    bool IsBroken(PlayResultRecord record);

    /// <summary>Returns a line about the condition, in green while the play meets it, else in red.</summary>
    string GetLiveProgressText(PlayResultRecord record);

    /// <summary>Returns the line about the condition for a finished play.</summary>
    string GetResultText(AchievementContext context);
}
