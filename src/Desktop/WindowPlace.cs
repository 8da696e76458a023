/*
 * Stores the window's position and size as four numbers in a text file, which Keep writes and Open
 * reads back through Read.
 */
using System.Globalization;
using Engine;

namespace LanternBeat;

/// <summary>Opens the window where the player left it. The first one has a size that suits the display.</summary>
internal static class WindowPlace
{
    private static string FileName => Path.Combine(Application.DataFolder, "window.txt");

    public static WindowSurface Open()
    {
        int[] known = Read();
        // Needs exactly four numbers and a positive size, but x and y may be negative. Anything
        // else, such as the empty array after a failed read, passes 0 by 0 and no position.
        return known is [var x, var y, > 0 and var width, > 0 and var height] ? new(Application.ProductName, width, height, (x, y)) : new(Application.ProductName, 0, 0);
    }

    public static void Keep(WindowSurface window)
    {
        if (window.Place is not { } place)
            return;
        try
        {
            File.WriteAllText(FileName, FormattableString.Invariant($"{place.X} {place.Y} {place.Width} {place.Height}"));
        }
        catch (Exception wrong) when (wrong is IOException or UnauthorizedAccessException)
        {
            Log.Warning($"The place of the window isn't kept: {wrong.Message}");
        }
    }

    private static int[] Read()
    {
        try
        {
            // A part that is no number becomes 0, so "10 20 x 600" gives width 0 and Open ignores
            // all four.
            return [.. File.ReadAllText(FileName).Split(' ').Select(static part => int.TryParse(part, CultureInfo.InvariantCulture, out int number) ? number : 0)];
        }
        catch (Exception wrong) when (wrong is IOException or UnauthorizedAccessException)
        {
            return [];
        }
    }
}
