using System.Text.Json.Serialization;
using Engine;
using LanternBeat.Core;

namespace LanternBeat.Gameplay;

/// <summary>A skill as it is stored in a character's file.</summary>
[JsonConverter(typeof(ByTypeName<BaseSkill>))]
public abstract class BaseSkill : ISkill
{
    public Picture? icon;

    [JsonIgnore]
    public virtual Picture? Icon => icon;

    [JsonIgnore]
    public abstract string Name { get; }

    [JsonIgnore]
    public abstract string Information { get; }
}
