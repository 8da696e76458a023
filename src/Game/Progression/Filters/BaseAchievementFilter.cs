using System.Text.Json.Serialization;
using LanternBeat.Core;

namespace LanternBeat.Progression;

/// <summary>Base class of the conditions in data files.</summary>
[JsonConverter(typeof(ByTypeName<BaseAchievementFilter>))]
public abstract class BaseAchievementFilter : IAchievementFilter
{
    /// <summary>Id of the goal that the condition is checked for. The owner must set it before it uses the condition.</summary>
    [JsonIgnore]
    public string achievementId { get; set; } = "";

    [JsonIgnore]
    public virtual AchievementProgress Progress => AchievementProgress.Empty;

    /// <summary>The condition in words.</summary>
    [JsonIgnore]
    public abstract string Description { get; }

    /// <summary>Whether the condition can show the icon of a singer.</summary>
    [JsonIgnore]
    public virtual bool IsAvatarAchievementFilter => this is IIconFilter;

    public abstract bool Check(IAchievementContext? context);
}
