namespace LanternBeat.Core;

/// <summary>The short key with which remote configuration can replace a setting.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class RemoteAttribute(string key) : Attribute
{
    public string Key { get; } = key;
}
