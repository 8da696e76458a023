using System.Collections.Concurrent;
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using SDL;
using static SDL.SDL3;

namespace Engine;

/// <summary>Files that the player opens: chosen in the system's file dialog, or dropped on the window.</summary>
public static unsafe class PlayersFile
{
    // The file dialog may answer on any thread.
    private static readonly ConcurrentQueue<string> Answers = new();

    /// <summary>Raised with the path of a file, or with an empty text if the system has no file dialog.</summary>
    public static event Action<string>? Given;

    /// <summary>Opens the system's file dialog. If the player closes it without a choice, nothing is raised.</summary>
    public static void Ask()
    {
        if (SDL_WasInit(SDL_InitFlags.SDL_INIT_VIDEO) == 0)
            Take("");   // without a window nobody would answer, but Windows opens the dialog all the same
        else
            SDL_ShowOpenFileDialog(&TakeAnswer, 0, SDL_GetKeyboardFocus(), null, 0, (byte*)null, false);
    }

    /// <summary>Raises <see cref="Given"/> for all files since the last frame.</summary>
    internal static void Deliver()
    {
        while (Answers.TryDequeue(out string? path))
            Given?.Invoke(path);
    }

    internal static void Take(string path) => Answers.Enqueue(path);

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static void TakeAnswer(nint data, byte** files, int filter)
    {
        if (files == null)
        {
            Log.Warning($"The system can't let the player choose a file: {SDL_GetError()}");
            Take("");
        }
        else if (*files != null)
        {
            Take(Marshal.PtrToStringUTF8((nint)(*files)) ?? "");
        }
    }
}
