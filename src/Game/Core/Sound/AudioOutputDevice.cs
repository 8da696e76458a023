using Engine;

namespace LanternBeat.Core;

/// <summary>Finds out whether the sound goes to a Bluetooth device, which needs another delay of the notes.</summary>
public static class AudioOutputDevice
{
    private const string Bluetooth = "bluetooth";

    // The system only tells the name of the device, and many headphones don't say there that they are wireless.
    private static readonly string[] Marks = ["Bluetooth", "Pods", "Buds", "A2DP", "Hands-Free", "bluez"];

    /// <summary>The kind of output whose delay applies now: "bluetooth", or empty for speakers and cables.</summary>
    public static string Heard => GameConfig.ADJUST_LATENCY_ENABLE >= 1 && HasBluetoothOutput() ? Bluetooth : "";

    private static string ChoiceKey => $"sound_output_{Device.Current.SoundOutput}";

    /// <summary>Goes by what the player has said about this device, otherwise by its name.</summary>
    public static bool HasBluetoothOutput()
    {
        string output = Device.Current.SoundOutput;
        return Preferences.Has(ChoiceKey)
            ? Preferences.GetString(ChoiceKey) == Bluetooth
            : Array.Exists(Marks, mark => output.Contains(mark, StringComparison.OrdinalIgnoreCase));
    }

    /// <summary>Stores what kind of output the current device is, as the player says. It is remembered by the device's name.</summary>
    /// <param name="kind">"bluetooth" or empty, as in <see cref="Heard"/>.</param>
    public static void Choose(string kind) => Preferences.SetString(ChoiceKey, kind);
}
