using System.Numerics;

namespace LanternBeat.Characters.Animate;

/// <summary>A texture-atlas animation as its file has it, with its frames a second. Files write their keys long or short; both end up here.</summary>
public sealed record ParsedAnimation(bool IsShort, AnimationFile Animation, List<Symbol> Symbols, float FrameRate);

/// <summary>The main symbol, and how it lies on the stage if the file says so.</summary>
public sealed record AnimationFile(string SymbolName, InstanceProperties? StageInstance, TimeLine Timeline);

public sealed record Symbol(string SymbolName, TimeLine Timeline);

/// <summary>Layers from front to back. The main timeline may be turned and scaled: by one thing in files with long keys, by the other in those with short ones.</summary>
public sealed record TimeLine(List<Layer> Layers, decomposedMat? DecomposedMatrix = null, Matrix3? Matrix = null)
{
    /// <summary>Frames.</summary>
    public int TimelineDuration { get; } = Layers.Select(static l => l.LayerDuration).DefaultIfEmpty().Max();
}

/// <summary>Keyframes in the order of time. What lies in a mask cuts the layers that name it.</summary>
public sealed record Layer(string LayerName, bool IsMask, string? ClippedBy, List<Frame> Frames)
{
    public int LayerDuration { get; } = Frames.Select(static f => f.Index + f.Duration).DefaultIfEmpty().Max();
}

/// <summary>A keyframe: elements from back to front. On the main timeline it may have a label.</summary>
public sealed record Frame(string? Label, int Index, int Duration, float ZDepth, List<Element> Elements);

/// <summary>A sprite, a placed symbol, or nothing that is known.</summary>
public sealed record Element(AtlasSprite? Sprite, InstanceProperties? Instance);

/// <summary>A sprite and the place of its upper left corner: right and down, in pixels.</summary>
public sealed record AtlasSprite(string Name, Vector3 Position);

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
