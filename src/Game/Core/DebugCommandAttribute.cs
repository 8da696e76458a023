namespace LanternBeat.Core;

/// <summary>Marks a method that testers can call from the debug console.</summary>
[AttributeUsage(AttributeTargets.Method)]
public sealed class DebugCommandAttribute(string command, string description) : Attribute
{
    public string Command => command;

    public string Description => description;
}
