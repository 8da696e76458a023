namespace LanternBeat.Core;

/// <summary>Logs what the game does while debug mode is on. Otherwise a call costs nothing: not even the text is built.</summary>
public static class DebugLogger
{
    public static void Log(object? message) => Write(Engine.Log.Info, message);

    public static void Log(DebugText message) => Write(Engine.Log.Info, message);

    public static void LogWarning(object? message) => Write(Engine.Log.Warning, message);

    public static void LogWarning(DebugText message) => Write(Engine.Log.Warning, message);

    public static void LogError(object? message) => Write(Engine.Log.Error, message);

    public static void LogError(DebugText message) => Write(Engine.Log.Error, message);

    private static void Write(Action<string> write, DebugText message)
    {
        if (PlayerProgressStore.IsDebugMode)
            Write(write, message.Take());
    }

    private static void Write(Action<string> write, object? message)
    {
        if (PlayerProgressStore.IsDebugMode)
            write($"[DEBUG] {message}");
    }
}
