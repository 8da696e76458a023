using System.Runtime.InteropServices;
using SDL;
using static SDL.SDL3;

namespace Engine;

/// <summary>The console in which the program was started. After a double click there is none.</summary>
public static partial class Terminal
{
    private const int OfParent = -1;

    private static bool isMissing;

    /// <summary>Connects to the console, which Windows doesn't do for programs with a window. Must be called before anything is written.</summary>
    public static void Open() => isMissing = OperatingSystem.IsWindows() && !AttachConsole(OfParent) && Console.OpenStandardError() == Stream.Null;

    /// <summary>Writes why the program can't start, and shows it in a message box if there is no console.</summary>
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
