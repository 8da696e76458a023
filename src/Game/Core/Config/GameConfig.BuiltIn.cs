using System.Reflection;

namespace LanternBeat.Core;

// Remembers the built-in values, so that testers can play without remote ones.
public static partial class GameConfig
{
    private static readonly (FieldInfo Field, object? Value)[] BuiltIn;

    // Not at the field: all other fields, in whichever file, must have their values first, and nothing may have changed them yet.
    static GameConfig() => BuiltIn = [.. typeof(GameConfig).GetFields().Where(static field => !field.IsLiteral).Select(static field => (field, field.GetValue(null)))];

    /// <param name="name">Name of a single setting; null restores all.</param>
    internal static void Restore(string? name = null)
    {
        foreach (var (field, value) in BuiltIn)
            if (name is null || field.Name == name)
                field.SetValue(null, value);
    }
}
