using Engine;

namespace LanternBeat.Core;

/// <summary>What the sound comes out of.</summary>
public static class AudioOutputDevice
{
    /// <summary>Told by its name: systems don't say it otherwise.</summary>
    public static bool HasBluetoothOutput() => Device.Current.SoundOutput.Contains("bluetooth", StringComparison.OrdinalIgnoreCase);
}
