using System.Globalization;
using System.Xml;
using System.Xml.Linq;
using SkiaSharp;

namespace Author;

/// <summary>Picture on a sprite sheet.</summary>
/// <param name="Name">Name of its movement, with the number of the frame.</param>
/// <param name="Area">Area on the sheet, measured from the upper left corner.</param>
/// <param name="Whole">Size of the picture before its empty margins were cut off, and its position relative to <c>Area</c>.</param>
public sealed record SheetSprite(string Name, SKRectI Area, SKRectI Whole);

/// <summary>Reads the list that belongs to a sprite sheet: <c>SubTexture</c> elements with the positions of its pictures.</summary>
public static class QelSpriteConverter
{
    /// <summary>Returns the pictures in the order of the file. Throws a <see cref="FormatException"/> that names the faulty line.</summary>
    public static List<SheetSprite> Convert(string path, SKSizeI sheet)
    {
        XElement list;
        try
        {
            using var reader = XmlReader.Create(path, new() { DtdProcessing = DtdProcessing.Prohibit });
            list = XElement.Load(reader, LoadOptions.SetLineInfo);
        }
        catch (XmlException wrong)
        {
            throw new FormatException($"{path}: {wrong.Message}", wrong);
        }

        var sprites = new List<SheetSprite>();
        foreach (var e in list.DescendantsAndSelf().Where(static e => e.Name.LocalName == "SubTexture"))
        {
            int Number(string name, int usual = 0) => (string?)e.Attribute(name) is not { } text ? usual
                : float.TryParse(text, CultureInfo.InvariantCulture, out float number) ? (int)number : throw Wrong(e, $"{name}=\"{text}\" is no number");
            var area = SKRectI.Create(Number("x"), Number("y"), Number("width"), Number("height"));
            if (area.IsEmpty || !new SKRectI(0, 0, sheet.Width, sheet.Height).Contains(area))
                throw Wrong(e, $"{(string?)e.Attribute("name")} doesn't lie on the picture, which has {sheet.Width} × {sheet.Height} pixels");
            sprites.Add(new((string?)e.Attribute("name") ?? "", area, SKRectI.Create(
                Number("frameX"), Number("frameY"), Number("frameWidth", area.Width), Number("frameHeight", area.Height))));
        }

        return sprites.Count > 0 ? sprites : throw new FormatException($"{path} has no SubTexture");

        FormatException Wrong(XElement at, string what) => new($"{path}, line {((IXmlLineInfo)at).LineNumber}: {what}");
    }
}
