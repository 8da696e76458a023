using Engine;

namespace LanternBeat.Core;

/// <summary>What the sound comes out of, and so which delay of the notes holds.</summary>
public static class AudioOutputDevice
{
    private const string Bluetooth = "bluetooth";

    // A computer tells only the name of what is heard from. Many headphones don't say in it how they are connected.
    private static readonly string[] Marks = ["Bluetooth", "Pods", "Buds", "A2DP", "Hands-Free", "bluez"];

    /// <summary>Under which the delay of what is heard now is kept: "bluetooth", or nothing for speakers and cables.</summary>
    public static string Heard => GameConfig.ADJUST_LATENCY_ENABLE >= 1 && HasBluetoothOutput() ? Bluetooth : "";

    private static string ChoiceKey => $"sound_output_{Device.Current.SoundOutput}";

    /// <summary>As the player has said of this device, else by its name.</summary>
    public static bool HasBluetoothOutput()
    {
        string output = Device.Current.SoundOutput;
        return Preferences.Has(ChoiceKey)
            ? Preferences.GetString(ChoiceKey) == Bluetooth
            : Array.Exists(Marks, mark => output.Contains(mark, StringComparison.OrdinalIgnoreCase));
    }

    /// <summary>The player says what the device is that is heard now. It is remembered by its name.</summary>
    /// <param name="kind">As <see cref="Heard"/>.</param>
    public static void Choose(string kind) => Preferences.SetString(ChoiceKey, kind);
}
