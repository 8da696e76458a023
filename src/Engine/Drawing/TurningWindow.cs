using SDL;
using static SDL.SDL3;

namespace Engine;

/// <summary>Swaps the sides of a window when a scene wants to be held the other way, as one turns a phone.</summary>
internal sealed unsafe class TurningWindow(SDL_Window* window)
{
    private const SDL_WindowFlags Fixed = SDL_WindowFlags.SDL_WINDOW_MAXIMIZED | SDL_WindowFlags.SDL_WINDOW_FULLSCREEN;

    private ScreenOrientation shown = ScreenOrientation.Portrait;

    /// <summary>Who has made the window wide by hand finds it wide in every scene.</summary>
    private (int Width, int Height) turned;

    public void Follow(ScreenOrientation wanted)
    {
        if (wanted == shown)
            return;
        shown = wanted;
        int width, height;
        SDL_GetWindowSize(window, &width, &height);
        bool isWide = width > height, wantsWide = wanted >= ScreenOrientation.LandscapeLeft;
        if (isWide == wantsWide || !wantsWide && turned != (width, height) || (SDL_GetWindowFlags(window) & Fixed) != 0)
            return;

        SDL_Rect room;
        SDL_GetDisplayUsableBounds(SDL_GetDisplayForWindow(window), &room);
        turned = (Math.Min(height, room.w), Math.Min(width, room.h));
        SDL_SetWindowSize(window, turned.Width, turned.Height);
    }
}
