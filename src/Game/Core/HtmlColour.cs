/*
 * Turns colour text into a Colour by trying the hex forms first and the known names after them;
 * the result tells whether the text was understood.
 */
using System.Drawing;
using Engine;

namespace LanternBeat.Core;

/// <summary>Reads colours as web pages write them: #RGB, #RGBA, #RRGGBB, #RRGGBBAA or a name.</summary>
public static class HtmlColour
{
    public static bool TryParse(string text, out Colour colour)
    {
        if (text.Length == 0)
        {
            colour = Colour.White;
            return false;
        }

        // Doubles each digit of the short forms, so #f80 becomes #ff8800.
        if (text.Length is 4 or 5 && text[0] == '#')
            text = $"#{string.Concat(text.Skip(1).Select(digit => new string(digit, 2)))}";
        if (Colour.TryParse(text, out colour))
            return true;
        // An unknown name yields zero in all four channels and the result false, so callers must
        // check the result before using the colour.
        var named = Color.FromName(text);
        colour = new(named.R / 255f, named.G / 255f, named.B / 255f, named.A / 255f);
        return named is { IsKnownColor: true, IsSystemColor: false };
    }
}
