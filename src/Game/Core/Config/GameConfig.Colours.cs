using Engine;

namespace LanternBeat.Core;

// Colours of tabs and buttons. The brighter and the darker one are made from the main colour.
public static partial class GameConfig
{
    [Remote("maColor")] public static Colour mainColor = new(160 / 255f, 221 / 255f, 1);
    [Remote("disColor")] public static Colour disableColor = new(107 / 255f, 107 / 255f, 107 / 255f);
    [Remote("brColor")] public static Colour brighterColor = Shade(mainColor, 1);
    [Remote("buColor")] public static Colour buttonColor = new(0, 0, 0);
    [Remote("daColor")] public static Colour darkerColor = Shade(mainColor, -1);

    private static Colour Shade(Colour colour, int direction) =>
        new(colour.R + direction * 140 / 255f, colour.G + direction * 70 / 255f, colour.B + direction * 110 / 255f);
}
