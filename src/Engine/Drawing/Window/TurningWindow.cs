using SDL;
using static SDL.SDL3;

namespace Engine;

/// <summary>Swaps width and height of the window when a scene wants the other orientation, as if a phone was turned.</summary>
internal sealed unsafe class TurningWindow
{
    private const SDL_WindowFlags Fixed = SDL_WindowFlags.SDL_WINDOW_MAXIMIZED | SDL_WindowFlags.SDL_WINDOW_FULLSCREEN;
    private const ulong ShrinkTime = 300;   // milliseconds until a window that has filled the display has its usual size again

    private readonly SDL_Window* window;
    private ScreenOrientation shown = ScreenOrientation.Portrait;

    /// <summary>The size that was asked for, and the one for which the display had room.</summary>
    private (int Width, int Height) wanted, given;
    private bool isTurned;

    /// <summary>The upper left corner before the window was turned for a wide scene, and the one with which it fitted into the display.</summary>
    private ((int X, int Y) From, (int X, int Y) To) moved;
    private ulong shrunkAt;

    public TurningWindow(SDL_Window* window, int width, int height)
    {
        this.window = window;
        wanted = (width, height);
        given = WindowRoom.Fit(window, width, height);
    }

    /// <summary>Returns the size that the window has in most scenes: while it is turned for one, that from before.</summary>
    public (int Width, int Height) UsualSize((int Width, int Height) size) =>
        isTurned && shown >= ScreenOrientation.LandscapeLeft && size == given ? (wanted.Height, wanted.Width) : size;

    /// <summary>Returns the upper left corner that the window has in most scenes.</summary>
    public (int X, int Y) UsualCorner((int X, int Y) corner) =>
        isTurned && shown >= ScreenOrientation.LandscapeLeft && corner == moved.To ? moved.From : corner;

    public void Follow(ScreenOrientation orientation)
    {
        if ((SDL_GetWindowFlags(window) & Fixed) != 0)
            shrunkAt = SDL_GetTicks() + ShrinkTime;
        if (orientation == shown || SDL_GetTicks() < shrunkAt)
            return;   // a window that fills the display is turned when it no longer does
        var corner = Corner();
        var usual = UsualCorner(corner);
        shown = orientation;
        (int Width, int Height) size;
        SDL_GetWindowSize(window, &size.Width, &size.Height);
        bool isWide = size.Width > size.Height, wantsWide = orientation >= ScreenOrientation.LandscapeLeft, isShaped = size != given;

        // If the player has made the window wide, it stays wide in every scene.
        if (isWide == wantsWide || !wantsWide && (isShaped || !isTurned))
            return;

        var before = isShaped ? size : wanted;
        wanted = (before.Height, before.Width);
        given = WindowRoom.Fit(window, wanted.Width, wanted.Height);
        isTurned = true;
        if (wantsWide)
            moved = (corner, Corner());
        else if (usual != corner)
            SDL_SetWindowPosition(window, usual.X, usual.Y);
    }

    private (int X, int Y) Corner()
    {
        int x, y;
        return SDL_GetWindowPosition(window, &x, &y) ? (x, y) : default;
    }
}
