using System.Reflection;

namespace LanternBeat.Core;

/// <summary>Finds settings of <see cref="GameConfig"/> by name, for scene files, and by short key, for remote configuration.</summary>
public static class ConfigTable
{
    private static readonly Dictionary<string, FieldInfo> Fields = typeof(GameConfig).GetFields().ToDictionary(field => field.Name);

    private static readonly Dictionary<FeatureToggle, string> Features = Enum.GetValues<FeatureToggle>()
        .ToDictionary(feature => feature, feature => typeof(FeatureToggle).GetField($"{feature}")!.GetCustomAttribute<RemoteAttribute>()!.Key);

    /// <summary>All settings that have a remote key.</summary>
    internal static IReadOnlyList<(string Key, FieldInfo Field)> Remote { get; } =
    [
        .. from field in Fields.Values
           let remote = field.GetCustomAttribute<RemoteAttribute>()
           where remote is not null
           select (remote.Key, field),
    ];

    public static string KeyOf(FeatureToggle feature) => Features[feature];

    /// <summary>Returns null if there is no whole number with exactly this name.</summary>
    public static int? FindInt(string name) => Fields.TryGetValue(name, out var field) && field.GetValue(null) is int value ? value : null;

    /// <summary>Returns null if there is no text with exactly this name.</summary>
    public static string? FindText(string name) => Fields.TryGetValue(name, out var field) ? field.GetValue(null) as string : null;
}
