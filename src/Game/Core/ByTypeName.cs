using System.Text.Json;
using System.Text.Json.Serialization;

namespace LanternBeat.Core;

/// <summary>Reads JSON objects of different classes. Each has a member <c>type</c> with the name of its class.</summary>
/// <typeparam name="T">Their base class. The classes must be in its namespace.</typeparam>
public sealed class ByTypeName<T> : JsonConverter<T> where T : class
{
    public override T? Read(ref Utf8JsonReader reader, Type typeToConvert, JsonSerializerOptions options)
    {
        var record = JsonElement.ParseValue(ref reader);
        string name = record.ValueKind == JsonValueKind.Object && record.TryGetProperty("type", out var type) ? type.GetString() ?? "" : "";
        var known = typeof(T).Assembly.GetType($"{typeof(T).Namespace}.{name}");
        return known is { IsAbstract: false } && known.IsSubclassOf(typeof(T))
            ? (T?)record.Deserialize(known, options) : throw new JsonException($"there is no {typeof(T).Name} '{name}'");
    }

    public override void Write(Utf8JsonWriter writer, T value, JsonSerializerOptions options) => throw new NotSupportedException();
}
