using System.Globalization;
using System.Reflection;
using Engine;

namespace LanternBeat.Core;

/// <summary>Commands for the debug console. Testers type a key, and an argument if the command takes one.</summary>
public static class DebugCommands
{
    private static readonly Dictionary<string, DebugCommand> ByKey = [];

    /// <summary>All commands, in the order in which they were registered.</summary>
    public static IEnumerable<DebugCommand> All => ByKey.Values;

    /// <summary>Adds a command that calls a public static method with at most one argument, a text or a whole number.</summary>
    public static void Register(string key, string label, string methodName, Type owner)
    {
        var handler = owner.GetMethod(methodName, BindingFlags.Public | BindingFlags.Static);
        if (key.Length == 0 || key.Any(char.IsWhiteSpace))
            Log.Error($"A debug command can't have the key '{key}'.");
        else if (handler is null)
            Log.Error($"Debug command {key}: {owner.Name} has no {methodName}.");
        else
            ByKey[key] = new(key, label, handler);
    }

    /// <summary>Runs a line such as <c>uw 3</c>. Returns false and logs an error if the command or its number is missing.</summary>
    public static bool Run(string line)
    {
        string[] words = line.Trim().Split(' ', 2, StringSplitOptions.TrimEntries);
        if (!ByKey.TryGetValue(words[0], out var command))
        {
            Log.Error($"There is no debug command '{words[0]}'.");
            return false;
        }

        if (command.Handler.GetParameters() is not [var parameter])
        {
            command.Handler.Invoke(null, null);
            return true;
        }

        string text = words.Length > 1 ? words[1] : "";
        object? argument = parameter.ParameterType == typeof(string) ? text
            : int.TryParse(text, CultureInfo.InvariantCulture, out int number) ? number : null;
        if (argument is null)
        {
            Log.Error($"{command.Label} needs a number, not '{text}'.");
            return false;
        }

        command.Handler.Invoke(null, [argument]);
        return true;
    }
}

public sealed record DebugCommand(string Key, string Label, MethodInfo Handler);
