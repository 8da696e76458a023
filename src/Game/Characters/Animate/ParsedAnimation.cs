using System.Numerics;

namespace LanternBeat.Characters.Animate;

/// <summary>Content of a texture-atlas animation file, whether its keys are long or short. The frame rate is in frames per second.</summary>
public sealed record ParsedAnimation(bool IsShort, AnimationFile Animation, List<Symbol> Symbols, float FrameRate);

/// <summary>The main symbol, and how it is placed on the stage if the file says so.</summary>
public sealed record AnimationFile(string SymbolName, InstanceProperties? StageInstance, TimeLine Timeline);

public sealed record Symbol(string SymbolName, TimeLine Timeline);

/// <summary>
/// Layers from front to back. The main timeline may be moved, turned and scaled: files with long keys
/// have this in <c>DecomposedMatrix</c>, files with short keys in <c>Matrix</c>.
/// </summary>
public sealed record TimeLine(List<Layer> Layers, decomposedMat? DecomposedMatrix = null, Matrix3? Matrix = null)
{
    /// <summary>Length in frames.</summary>
    public int TimelineDuration { get; } = Layers.Select(static l => l.LayerDuration).DefaultIfEmpty().Max();
}

/// <summary>Layer with its keyframes in the order of time. The content of a mask layer clips the layers that name it in <c>ClippedBy</c>.</summary>
public sealed record Layer(string LayerName, bool IsMask, string? ClippedBy, List<Frame> Frames)
{
    public int LayerDuration { get; } = Frames.Select(static f => f.Index + f.Duration).DefaultIfEmpty().Max();
}

/// <summary>Keyframe with its elements from back to front. Labels count only on the main timeline.</summary>
public sealed record Frame(string? Label, int Index, int Duration, float ZDepth, List<Element> Elements);

/// <summary>A sprite or a placed symbol. Both are null if the kind of element is unknown.</summary>
public sealed record Element(AtlasSprite? Sprite, InstanceProperties? Instance);

/// <summary>Sprite with the position of its upper left corner, in pixels to the right and down.</summary>
public sealed record AtlasSprite(string Name, Vector3 Position);

public sealed record InstanceProperties(
    string SymbolName, string InstanceName, AtlasSprite? Bitmap, SymbolKind Kind, int FirstFrame, decomposedMat? DecomposedMatrix, Matrix3? Matrix, Colour? Color);

/// <summary>How a placed symbol plays its own timeline.</summary>
public enum SymbolKind
{
    Unknown,
    MovieClip,
    Loop,
    PlayOnce,
    SingleFrame,
}
