using System.Text.Json;
using System.Text.Json.Serialization;
using Engine;

namespace LanternBeat.Gameplay;

/// <summary>A skill as it stands in a character's file: its members, and <c>type</c> with the name of its class.</summary>
[JsonConverter(typeof(Reader))]
public abstract class BaseSkill : ISkill
{
    public Picture? icon;

    [JsonIgnore]
    public virtual Picture? Icon => icon;

    [JsonIgnore]
    public abstract string Name { get; }

    [JsonIgnore]
    public abstract string Information { get; }

    private sealed class Reader : JsonConverter<BaseSkill>
    {
        public override BaseSkill? Read(ref Utf8JsonReader reader, Type typeToConvert, JsonSerializerOptions options)
        {
            var skill = JsonElement.ParseValue(ref reader);
            string name = skill.TryGetProperty("type", out var type) ? type.GetString() ?? "" : "";
            var known = typeof(BaseSkill).Assembly.GetType($"{typeof(BaseSkill).Namespace}.{name}");
            return known?.IsSubclassOf(typeof(BaseSkill)) == true
                ? (BaseSkill?)skill.Deserialize(known, options) : throw new JsonException($"there is no skill '{name}'");
        }

        public override void Write(Utf8JsonWriter writer, BaseSkill value, JsonSerializerOptions options) => throw new NotSupportedException();
    }
}
