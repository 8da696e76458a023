using System.Reflection;

namespace LanternBeat.Core;

// What the game was built with, for testers who want nothing that was sent since.
public static partial class GameConfig
{
    private static readonly (FieldInfo Field, object? Value)[] BuiltIn;

    // Not with the field: it has to know all others, from whatever file, before anything is written over them.
    static GameConfig() => BuiltIn = [.. typeof(GameConfig).GetFields().Where(static field => !field.IsLiteral).Select(static field => (field, field.GetValue(null)))];

    /// <param name="name">Of one setting. Without it, all.</param>
    internal static void Restore(string? name = null)
    {
        foreach (var (field, value) in BuiltIn)
            if (name is null || field.Name == name)
                field.SetValue(null, value);
    }
}
