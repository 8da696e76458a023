namespace LanternBeat.Core;

/// <summary>The short key under which remote configuration may replace a setting.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class RemoteAttribute(string key) : Attribute
{
    public string Key { get; } = key;
}
