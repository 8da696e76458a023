/*
 * Turns the JSON text of an animation into a ParsedAnimation, and lists the rotated sprites of a
 * sprite map. Read first finds out which set of keys the file uses, then creates a reader that
 * remembers the answer and descends from the root through timelines, layers, frames and elements
 * to sprites and symbol instances. The descent goes through Find, which picks the long or the
 * short key and passes null on, so absent parts end as null, 0, empty text or empty lists instead
 * of exceptions.
 */
using System.Numerics;
using System.Text.Json;

namespace LanternBeat.Characters.Animate;

/// <summary>Reads the JSON files of texture-atlas animations. A file has either long keys everywhere or short ones.</summary>
public sealed class AnimationReader
{
    /// <summary>
    /// Fixed for the whole file, since Find chooses between its two keys by this alone.
    /// </summary>
    private readonly bool isShort;

    private AnimationReader(bool isShort) => this.isShort = isShort;

    /// <summary>Throws a <see cref="JsonException"/> if the text isn't valid JSON.</summary>
    public static ParsedAnimation Read(string text)
    {
        // The elements are views into this document and can't be read once it is disposed, so the
        // result has to be built completely before the method returns.
        using var document = JsonDocument.Parse(WithoutMark(text));
        var root = document.RootElement;
        // Both members must be there for the long form. Anything else counts as short, so a root
        // of {} gives an animation without layers or symbols and with a frame rate of 0.
        bool isLong = Member(root, "ANIMATION") is { } main && Member(main, "TIMELINE") is not null;
        return new AnimationReader(!isLong).Animation(root);
    }

    /// <summary>Returns the names of the sprites that the sprite map stores rotated.</summary>
    public static List<string> ReadRotated(string spriteMap)
    {
        using var document = JsonDocument.Parse(WithoutMark(spriteMap));
        var sprites = Member(document.RootElement, "ATLAS") is { } atlas ? Member(atlas, "SPRITES") : null;
        // OfType drops entries without a SPRITE. Only a JSON true counts as rotated, not the text
        // "true"; a rotated sprite without a name adds an empty string.
        return [.. Items(sprites).Select(static s => Member(s, "SPRITE")).OfType<JsonElement>()
            .Where(static s => Member(s, "rotated") is { ValueKind: JsonValueKind.True })
            .Select(static s => Member(s, "name")?.GetString() ?? "")];
    }

    // Some exporters begin their files with a byte order mark.
    private static string WithoutMark(string text) => text.TrimStart('\uFEFF');

    /// <summary>
    /// The kind is checked first because TryGetProperty throws on anything but an object. An
    /// explicit JSON null is treated like a missing key.
    /// </summary>
    private static JsonElement? Member(JsonElement e, string key) =>
        e.ValueKind == JsonValueKind.Object && e.TryGetProperty(key, out var found) && found.ValueKind != JsonValueKind.Null ? found : null;

    /// <summary>
    /// A default enumerator yields nothing, so a missing list reads as an empty one.
    /// </summary>
    private static JsonElement.ArrayEnumerator Items(JsonElement? list) => list is { ValueKind: JsonValueKind.Array } items ? items.EnumerateArray() : default;

    /// <summary>
    /// Accepting null lets lookups be nested without checks: if "metadata" is missing, the search
    /// for "framerate" inside it also gives null.
    /// </summary>
    private JsonElement? Find(JsonElement? e, string longKey, string shortKey) => e is { } inside ? Member(inside, isShort ? shortKey : longKey) : null;

    private string? Text(JsonElement? e, string longKey, string shortKey) => Find(e, longKey, shortKey) is { ValueKind: JsonValueKind.String } text ? text.GetString() : null;

    private float Number(JsonElement? e, string longKey, string shortKey) =>
        Find(e, longKey, shortKey) is { ValueKind: JsonValueKind.Number } number ? number.GetSingle() : 0;

    private ParsedAnimation Animation(JsonElement root)
    {
        var main = Find(root, "ANIMATION", "AN");
        var stage = Find(Find(main, "StageInstance", "STI"), "SYMBOL_Instance", "SI");
        var symbols = Items(Find(Find(root, "SYMBOL_DICTIONARY", "SD"), "Symbols", "S"));
        return new(
            isShort,
            new(Text(main, "SYMBOL_name", "SN") ?? "", stage is null ? null : Instance(stage), Timeline(Find(main, "TIMELINE", "TL"))),
            [.. symbols.Select(s => new Symbol(Text(s, "SYMBOL_name", "SN") ?? "", Timeline(Find(s, "TIMELINE", "TL"))))],
            Number(Find(root, "metadata", "MD"), "framerate", "FRT"));
    }

    /// <summary>
    /// Only one of the two transforms is read, depending on the form. The empty keys belong to the
    /// form that the condition excludes, so they are never looked up.
    /// </summary>
    private TimeLine Timeline(JsonElement? e) => new(
        [.. Items(Find(e, "LAYERS", "L")).Select(Layer)], isShort ? null : Decomposed(Find(e, "DecomposedMatrix", "")), isShort ? Matrix(Find(e, "", "M3D")) : null);

    /// <summary>
    /// The clipping layer is searched under both names in either form, and the first that holds
    /// text wins.
    /// </summary>
    private Layer Layer(JsonElement e) => new(
        Text(e, "Layer_name", "LN") ?? "",
        Text(e, "Layer_type", "LT") is "Clipper" or "Clp",
        Text(e, "Clipped_by", "Clipped_by") ?? Text(e, "Clpb", "Clpb"),
        [.. Items(Find(e, "Frames", "FR")).Select(Frame)]);

    /// <summary>
    /// The casts cut off fractions, and a missing index or duration becomes 0. Whole numbers pass
    /// through a float, which is exact up to 16,777,216.
    /// </summary>
    private Frame Frame(JsonElement e) => new(
        Text(e, "name", "N"), (int)Number(e, "index", "I"), (int)Number(e, "duration", "DU"), Number(e, "zDepth", "zDepth"),
        [.. Items(Find(e, "elements", "E")).Select(Element)]);

    private Element Element(JsonElement e) =>
        new(Sprite(Find(e, "ATLAS_SPRITE_instance", "ASI")), Find(e, "SYMBOL_Instance", "SI") is { } placed ? Instance(placed) : null);

    /// <summary>Returns null if the sprite has no name.</summary>
    private AtlasSprite? Sprite(JsonElement? e) =>
        Text(e, "name", "N") is { Length: > 0 } name ? new(name, Vector(Find(e, "Position", "POS"))) : null;

    /// <summary>
    /// The loop mode matters only for graphics: "G" with "SF" gives SingleFrame, while "G" without
    /// a loop gives Unknown. Unlike in a timeline, the matrix is read in both forms.
    /// </summary>
    private InstanceProperties Instance(JsonElement? e) => new(
        Text(e, "SYMBOL_name", "SN") ?? "",
        Text(e, "Instance_Name", "IN") ?? "",
        Sprite(Find(e, "bitmap", "BM")),
        (Text(e, "symbolType", "ST"), Text(e, "loop", "LP")) switch
        {
            ("movieclip" or "MC", _) => SymbolKind.MovieClip,
            ("graphic" or "G", "loop" or "LP") => SymbolKind.Loop,
            ("graphic" or "G", "playonce" or "PO") => SymbolKind.PlayOnce,
            ("graphic" or "G", "singleframe" or "SF") => SymbolKind.SingleFrame,
            _ => SymbolKind.Unknown,
        },
        (int)Number(e, "firstFrame", "FF"),
        isShort ? null : Decomposed(Find(e, "DecomposedMatrix", "")),
        Matrix(Find(e, "Matrix3D", "M3D")),
        Find(e, "color", "color") is { } colour ? Colour(colour) : null);

    /// <summary>
    /// Without a mode there is no colour at all, but an unfamiliar mode keeps its values and is
    /// marked Unknown.
    /// </summary>
    private Colour? Colour(JsonElement e) => Text(e, "mode", "M") is not { Length: > 0 } mode ? null : new(mode switch
    {
        "Alpha" or "CA" => ColourMode.Alpha,
        "Advanced" or "AD" => ColourMode.Advanced,
        "Tint" or "T" => ColourMode.Tint,
        "Brightness" or "CBRT" => ColourMode.Brightness,
        _ => ColourMode.Unknown,
    })
    {
        // Missing numbers are 0, even multipliers: "CA" with an "AM" of 0.5 gives the multipliers
        // 0, 0, 0 and 0.5. Keys are compared with case, so the mixed capitals count.
        TintColor = Text(e, "tintColor", "TC") ?? "",
        TintMultiplier = Number(e, "tintMultiplier", "TM"),
        Multiplier = new(
            Number(e, "RedMultiplier", "RM"), Number(e, "greenMultiplier", "GM"), Number(e, "blueMultiplier", "BM"), Number(e, "alphaMultiplier", "AM")),
        Offset = new(Number(e, "redOffset", "RO"), Number(e, "greenOffset", "GO"), Number(e, "blueOffset", "BO"), Number(e, "AlphaOffset", "AO")),
        Brightness = Number(e, "brightness", "BRT"),
    };

    /// <summary>
    /// Uses long keys only, as its callers ask for it only in that form. A missing part becomes a
    /// zero vector, Scaling included.
    /// </summary>
    private static decomposedMat? Decomposed(JsonElement? e) =>
        e is { } parts ? new(Vector(Member(parts, "Position")), Vector(Member(parts, "Rotation")), Vector(Member(parts, "Scaling"))) : null;

    private static Vector3 Vector(JsonElement? e)
    {
        return new(Part("x"), Part("y"), Part("z"));

        float Part(string name) => e is { } vector && Member(vector, name) is { ValueKind: JsonValueKind.Number } number ? number.GetSingle() : 0;
    }

    /// <summary>Reads sixteen numbers, given as an array or as members m00 to m33.</summary>
    private static Matrix3? Matrix(JsonElement? e) => e switch
    {
        { ValueKind: JsonValueKind.Array } list when list.GetArrayLength() == 16 => new([.. list.EnumerateArray().Select(static n => n.GetSingle())]),
        { ValueKind: JsonValueKind.Object } parts => new([.. Enumerable.Range(0, 16).Select(i => Member(parts, $"m{i / 4}{i % 4}")?.GetSingle() ?? 0)]),
        _ => null,
    };
}
