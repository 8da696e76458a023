using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using SDL;
using static SDL.SDL3;

namespace Engine;

/// <summary>
/// Keeps the game running while the player moves or resizes the window. On Windows, that is a modal loop, and polling for events
/// doesn't return meanwhile. But the system asks for repaints, and these frames keep the game in step with its music.
/// </summary>
internal static unsafe class HeldWindow
{
    private static Action showFrame = static () => { };

    public static void Begin(Action frame)
    {
        showFrame = frame;
        SDL_AddEventWatch(&Watch, 0);
    }

    public static void End() => SDL_RemoveEventWatch(&Watch, 0);

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static SDLBool Watch(nint unused, SDL_Event* happened)
    {
        if (happened->Type == SDL_EventType.SDL_EVENT_WINDOW_EXPOSED && happened->window.data1 == 1)
            showFrame();
        return true;
    }
}
