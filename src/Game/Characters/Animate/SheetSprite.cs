using System.Drawing;
using System.Globalization;
using System.Xml;
using System.Xml.Linq;

namespace LanternBeat.Characters.Animate;

/// <summary>Picture on a sprite sheet.</summary>
/// <param name="Name">Name of its movement, with the number of the frame.</param>
/// <param name="Area">Area on the sheet, measured from the upper left corner.</param>
/// <param name="Whole">The untrimmed frame: its size, and its position relative to <c>Area</c>.</param>
public sealed record SheetSprite(string Name, Rectangle Area, Rectangle Whole)
{
    /// <summary>
    /// Reads the list that belongs to a sheet: <c>SubTexture</c> elements with the positions of its pictures. Returns them in the order
    /// of the list, and throws a <see cref="FormatException"/> that names the faulty line.
    /// </summary>
    /// <param name="list">The text of the list.</param>
    /// <param name="origin">Where the list comes from, for messages.</param>
    public static List<SheetSprite> Read(string list, string origin, Size sheet)
    {
        XElement root;
        try
        {
            using var reader = XmlReader.Create(new StringReader(list), new() { DtdProcessing = DtdProcessing.Prohibit });
            root = XElement.Load(reader, LoadOptions.SetLineInfo);
        }
        catch (XmlException wrong)
        {
            throw new FormatException($"{origin}: {wrong.Message}", wrong);
        }

        var sprites = new List<SheetSprite>();
        foreach (var e in root.DescendantsAndSelf().Where(static e => e.Name.LocalName == "SubTexture"))
        {
            int Number(string name, int usual = 0) => (string?)e.Attribute(name) is not { } text ? usual
                : float.TryParse(text, CultureInfo.InvariantCulture, out float number) ? (int)number : throw Wrong(e, $"{name}=\"{text}\" is no number");
            var area = new Rectangle(Number("x"), Number("y"), Number("width"), Number("height"));
            if (area.Width <= 0 || area.Height <= 0 || !new Rectangle(Point.Empty, sheet).Contains(area))
                throw Wrong(e, $"{(string?)e.Attribute("name")} doesn't lie on the picture, which has {sheet.Width} × {sheet.Height} pixels");
            sprites.Add(new((string?)e.Attribute("name") ?? "", area, new(
                Number("frameX"), Number("frameY"), Number("frameWidth", area.Width), Number("frameHeight", area.Height))));
        }

        return sprites.Count > 0 ? sprites : throw new FormatException($"{origin} has no SubTexture");

        FormatException Wrong(XElement at, string what) => new($"{origin}, line {((IXmlLineInfo)at).LineNumber}: {what}");
    }
}
