namespace LanternBeat.Characters.Animate;

/// <summary>A texture-atlas animation as its file has it. Files write their keys long or short; both end up here.</summary>
/// <param name="IsShort">The file has short keys.</param>
/// <param name="Symbols">What the main timeline places, in the order of the file.</param>
/// <param name="FrameRate">Frames a second.</param>
public sealed record ParsedAnimation(bool IsShort, AnimationFile Animation, List<Symbol> Symbols, float FrameRate);

/// <summary>The main symbol.</summary>
/// <param name="StageInstance">How it lies on the stage, if the file says so.</param>
public sealed record AnimationFile(string SymbolName, InstanceProperties? StageInstance, TimeLine Timeline);

public sealed record Symbol(string SymbolName, TimeLine Timeline);

/// <summary>Layers from front to back.</summary>
/// <param name="DecomposedMatrix">Of the main timeline in files with long keys.</param>
/// <param name="Matrix">Of the main timeline in files with short keys.</param>
public sealed record TimeLine(List<Layer> Layers, decomposedMat? DecomposedMatrix = null, Matrix3? Matrix = null)
{
    /// <summary>Frames.</summary>
    public int TimelineDuration { get; } = Layers.Select(static l => l.LayerDuration).DefaultIfEmpty().Max();
}

/// <param name="IsMask">Its content cuts other layers.</param>
/// <param name="ClippedBy">The name of the layer that cuts this one.</param>
/// <param name="Frames">Keyframes in the order of time.</param>
public sealed record Layer(string LayerName, bool IsMask, string? ClippedBy, List<Frame> Frames)
{
    public int LayerDuration { get; } = Frames.Select(static f => f.Index + f.Duration).DefaultIfEmpty().Max();
}

/// <param name="Label">Names a frame of the main timeline.</param>
/// <param name="Elements">From back to front.</param>
public sealed record Frame(string? Label, int Index, int Duration, float ZDepth, List<Element> Elements);

/// <summary>A sprite, a placed symbol, or nothing that is known.</summary>
public sealed record Element(AtlasSprite? Sprite, InstanceProperties? Instance);

/// <param name="Position">Of its upper left corner; x goes right, y down, in pixels.</param>
public sealed record AtlasSprite(string Name, System.Numerics.Vector3 Position);

public sealed record InstanceProperties(
    string SymbolName, string InstanceName, AtlasSprite? Bitmap, SymbolKind Kind, int FirstFrame, decomposedMat? DecomposedMatrix, Matrix3? Matrix, Colour? Color);

/// <summary>How a placed symbol moves on its own timeline.</summary>
public enum SymbolKind
{
    Unknown,
    MovieClip,
    Loop,
    PlayOnce,
    SingleFrame,
}
