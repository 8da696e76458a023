namespace LanternBeat.Core;

// Defaults of settings that depend on the device.
public static partial class GameConfig
{
    [Remote("DEFQLTLV")] public static int DEFAULT_QUALITY_LEVEL = 2;
    [Remote("DFPS")] public static int DEFAULT_FPS = 120;

    /// <summary>Below 1, mode select starts anew for each song list and keeps no other screen, which takes less memory.</summary>
    [Remote("MODESELECT3")] public static int MODE_SELECT_3 = 3;

    // Sound delay, in milliseconds.
    public static int ADJUST_LATENCY_TIME_STEP = 10;
    [Remote("MLATIME")] public static int MAX_LATENCY_AUDIO_TIME = 1000;
    [Remote("DLATENCYT")] public static float DEFAULT_LATENCY_TIME = 0;
    [Remote("DLATENCYBT")] public static float DEFAULT_LATENCY_BLUETOOTH_TIME = 400;

    /// <summary>Whether a key that is no longer sent keeps its last remote value.</summary>
    [Remote("LLRCFM")] public static int LOAD_LAST_REMOTE_CONFIG_FROM_MEMORY = 0;
}
