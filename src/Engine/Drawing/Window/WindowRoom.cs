using SDL;
using static SDL.SDL3;

namespace Engine;

/// <summary>Fits a window into the room that a display has beside the system's bars and the window's own frame.</summary>
internal static unsafe class WindowRoom
{
    /// <summary>Gives a window this size, or scales it down to the room there is, and moves it inside. Returns its size.</summary>
    public static (int Width, int Height) Fit(SDL_Window* window, int width, int height)
    {
        SDL_Rect room;
        int top, left, bottom, right;
        if (!SDL_GetWindowBordersSize(window, &top, &left, &bottom, &right))
            top = left = bottom = right = 0;
        if (!SDL_GetDisplayUsableBounds(SDL_GetDisplayForWindow(window), &room) || room.w <= left + right || room.h <= top + bottom)
            return (width, height);

        room = new() { x = room.x + left, y = room.y + top, w = room.w - left - right, h = room.h - top - bottom };
        float share = Math.Min(1, Math.Min((float)room.w / width, (float)room.h / height));
        (width, height) = ((int)MathF.Round(width * share), (int)MathF.Round(height * share));
        SDL_SetWindowSize(window, width, height);

        int x, y;
        if (SDL_GetWindowPosition(window, &x, &y))
        {
            var (insideX, insideY) = (Math.Clamp(x, room.x, room.x + room.w - width), Math.Clamp(y, room.y, room.y + room.h - height));
            if ((insideX, insideY) != (x, y))
                SDL_SetWindowPosition(window, insideX, insideY);
        }

        SDL_SyncWindow(window);   // else the next question would be answered with the old size
        SDL_GetWindowSize(window, &width, &height);
        return (width, height);
    }
}
