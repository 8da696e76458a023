using System.Text.Json.Serialization;
using LanternBeat.Core;

namespace LanternBeat.Progression;

/// <summary>A condition as it stands in a data file.</summary>
[JsonConverter(typeof(ByTypeName<BaseAchievementFilter>))]
public abstract class BaseAchievementFilter : IAchievementFilter
{
    /// <summary>Whose condition it is just now. Owners set it before they ask anything.</summary>
    [JsonIgnore]
    public string achievementId { get; set; } = "";

    [JsonIgnore]
    public virtual AchievementProgress Progress => AchievementProgress.Empty;

    /// <summary>The condition in words.</summary>
    [JsonIgnore]
    public abstract string Description { get; }

    /// <summary>It has the face of a singer to show.</summary>
    [JsonIgnore]
    public virtual bool IsAvatarAchievementFilter => this is IIconFilter;

    public abstract bool Check(IAchievementContext? context);
}
