using Engine;

namespace LanternBeat.Core;

/// <summary>For tests of stores and settings: each starts as a new player with the built-in configuration.</summary>
public abstract class FreshStores : IDisposable
{
    protected FreshStores()
    {
        Preferences.Close();
        RemoteConfig.Source = null;
    }

    protected TestScene Scene { get; } = new();

    public virtual void Dispose()
    {
        Preferences.Close();
        Application.ForgetData();   // or the next test would continue with what this player has stored
        GameConfig.Restore();
        PlayerProgressStore.IsDebugMode = DecodedSounds.AreSilent = false;
        GC.SuppressFinalize(this);
    }
}
