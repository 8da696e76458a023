namespace LanternBeat.Core;

// Defaults of what the player sets for a device.
public static partial class GameConfig
{
    [Remote("DEFQLTLV")] public static int DEFAULT_QUALITY_LEVEL = 2;
    [Remote("DFPS")] public static int DEFAULT_FPS = 120;

    // Sound delay, in milliseconds.
    public static int ADJUST_LATENCY_TIME_STEP = 10;
    [Remote("MLATIME")] public static int MAX_LATENCY_AUDIO_TIME = 1000;
    [Remote("DLATENCYT")] public static float DEFAULT_LATENCY_TIME = 0;
    [Remote("DLATENCYBT")] public static float DEFAULT_LATENCY_BLUETOOTH_TIME = 400;

    /// <summary>Remote configuration keeps the values it fetched last for keys that have since been withdrawn.</summary>
    [Remote("LLRCFM")] public static int LOAD_LAST_REMOTE_CONFIG_FROM_MEMORY = 0;
}
