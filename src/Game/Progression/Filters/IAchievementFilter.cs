using Engine;
using LanternBeat.Gameplay;

namespace LanternBeat.Progression;

/// <summary>A condition of an achievement or a challenge.</summary>
public interface IAchievementFilter
{
    /// <summary>False for contexts of a kind that it doesn't judge.</summary>
    bool Check(IAchievementContext? context);

    AchievementProgress Progress { get; }
}

/// <summary>Names a song or a week, whose opponent stands for it.</summary>
public interface IIconFilter
{
    Picture? Icon { get; }
}

/// <summary>Puts names into the texts of an achievement.</summary>
public interface IKeywordFilter
{
    string ReplaceKeywords(string text);
}

/// <summary>Is about numbers of a play, so it can be followed while the song runs.</summary>
public interface ILiveRecordFilter
{
    /// <summary>Whatever comes now, the play can't meet it any more.</summary>
    bool IsBroken(PlayResultRecord record);

    /// <summary>A line in green while the play meets it, else in red.</summary>
    string GetLiveProgressText(PlayResultRecord record);

    /// <summary>The same line for a play that is over.</summary>
    string GetResultText(AchievementContext context);
}
