using System.Runtime.InteropServices;
using SDL;
using static SDL.SDL3;

namespace Engine;

/// <summary>Where the program is read that started it by name. Who starts it by double click has none.</summary>
public static partial class Terminal
{
    private const int OfParent = -1;

    private static bool isMissing;

    /// <summary>Windows gives programs with a window no console. To be called before anything is written.</summary>
    public static void Open() => isMissing = OperatingSystem.IsWindows() && !AttachConsole(OfParent) && !Console.IsErrorRedirected;

    /// <summary>Says why the program can't start, in a window of its own if nobody would read it else.</summary>
    public static void Fail(string message)
    {
        Console.Error.WriteLine(message);
        if (isMissing)
            Show(message);
    }

    private static unsafe void Show(string message) =>
        SDL_ShowSimpleMessageBox(SDL_MessageBoxFlags.SDL_MESSAGEBOX_ERROR, Application.ProductName, message, null);

    [LibraryImport("kernel32")]
    [return: MarshalAs(UnmanagedType.Bool)]
    private static partial bool AttachConsole(int process);
}
