using Engine;

namespace LanternBeat.Core;

/// <summary>What the sound comes out of.</summary>
public static class AudioOutputDevice
{
    // A computer tells only the name of what is heard from.
    private static readonly string[] Marks = ["Bluetooth", "AirPods", "A2DP", "Hands-Free", "bluez"];

    public static bool HasBluetoothOutput()
    {
        string output = Device.Current.SoundOutput;
        return Array.Exists(Marks, mark => output.Contains(mark, StringComparison.OrdinalIgnoreCase));
    }
}
