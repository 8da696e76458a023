using System.Reflection;
using Engine;

namespace LanternBeat.Core;

/// <summary>For tests of stores and settings: each starts as a new player with the built-in configuration.</summary>
public abstract class FreshStores : IDisposable
{
    private static readonly FieldInfo[] Settings = [.. typeof(GameConfig).GetFields().Where(field => !field.IsLiteral)];

    private readonly object?[] builtIn = [.. Settings.Select(field => field.GetValue(null))];

    protected FreshStores()
    {
        Preferences.Close();
        RemoteConfig.Source = null;
    }

    protected TestScene Scene { get; } = new();

    public virtual void Dispose()
    {
        Preferences.Close();
        for (int i = 0; i < Settings.Length; i++)
            Settings[i].SetValue(null, builtIn[i]);
        GC.SuppressFinalize(this);
    }
}
