using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using SDL;
using static SDL.SDL3;

namespace Engine;

/// <summary>
/// While the player holds a window by its title bar or an edge, Windows doesn't return from asking for events.
/// It wants pictures meanwhile, though: these frames keep the game beside its music.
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
