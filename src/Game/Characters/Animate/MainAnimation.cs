using System.Numerics;
using Engine;
using LanternBeat.Core;

namespace LanternBeat.Characters.Animate;

/// <summary>
/// Plays a texture-atlas animation. All frames are baked in advance, so that showing one only reads tables.
/// Its owner calls <see cref="UpdateTimeline"/> once for each frame of the animation.
/// </summary>
[ForStages]
public sealed class MainAnimation : Component
{
    private const float Pixel = 1 / Screen.UnitPixels;

    public TextAsset? animationJson, spritemapJson;

    /// <summary>Atlas page from which the sprites were cut. Only authors need it.</summary>
    public Picture? spritemap;

    /// <summary>Sprites that are already cut from the page. Their names are those of the sprite map.</summary>
    public Picture[] sprites = [];

    private readonly List<LayerStateObj> placed = [];

    /// <summary>Frames per second.</summary>
    public float framerate { get; private set; }

    public TimeLine? MainTimeline { get; private set; }

    public Dictionary<string, SpriteEntry> spriteTable { get; } = [];

    public Dictionary<string, TimeLine> symbolTimelines { get; } = [];

    public Dictionary<string, int> clipResumeOffsets { get; } = [];

    /// <summary>The first frame of each label.</summary>
    public Dictionary<string, int> frameLabels { get; } = [];

    /// <summary>Labels, layer by layer, in the order of time.</summary>
    public List<string> FrameLevel { get; } = [];

    /// <summary>All nodes by key.</summary>
    public Dictionary<string, LayerStateObj> LayerStateObjDICT { get; } = [];

    public LayerStateObj? rootNode { get; private set; }

    public decomposedMat? rootTransform { get; private set; }

    public bool isShortKeyForm { get; private set; }

    public int currentFrame { get; set; }

    /// <summary>First frame of the part that is repeated.</summary>
    public int loopStartFrame { get; set; }

    /// <summary>Last frame of the part that is repeated.</summary>
    public int loopEndFrame { get; set; }

    public void Init(TextAsset animation, TextAsset spriteMap, Picture? page, Picture[] cut)
    {
        animationJson = animation;
        spritemapJson = spriteMap;
        spritemap = page;
        sprites = cut;
        Init();
    }

    /// <summary>Reads the files and builds all nodes. If a file is faulty, the exception says what is wrong with it.</summary>
    public void Init()
    {
        SliceSprites();
        var file = AnimationReader.Read(animationJson?.Text ?? throw new InvalidOperationException($"{this} has no animation."));
        (isShortKeyForm, framerate, MainTimeline) = (file.IsShort, file.FrameRate, file.Animation.Timeline);
        rootTransform = MainTimeline.DecomposedMatrix ?? MainTimeline.Matrix?.ComputeDecomposedMat();
        foreach (var symbol in file.Symbols)
            symbolTimelines[symbol.SymbolName] = symbol.Timeline;

        rootNode ??= new(file.Animation.SymbolName, null, null, null);
        if ((file.Animation.StageInstance?.DecomposedMatrix ?? file.Animation.StageInstance?.Matrix?.ComputeDecomposedMat()) is { } stage)
            rootNode.transformByFrame[0] = stage;
        new NodeBuilder(symbolTimelines, LayerStateObjDICT, clipResumeOffsets) { OnLabel = AddLabel }.Build(rootNode, MainTimeline);

        rootNode.sceneObject.SetParent(Object);
        Place(rootNode, 0);
        placed.Clear();
        placed.AddRange(LayerStateObjDICT.Values.Where(static n => n.transformByFrame.Count > 0 && n.parent is not null));
        PrepareMasks();
    }

    /// <summary>Shows the current frame and goes on to the next.</summary>
    public void UpdateTimeline(float deltaTime)
    {
        foreach (var node in placed)
            Show(node);

        int next = currentFrame + 1;
        if (next > loopEndFrame)
            next = loopStartFrame;
        currentFrame = MainTimeline is { TimelineDuration: > 0 and var duration } ? next % duration : next;
    }

    public void PlayAnimation(string name, SceneObject? target)
    {
        ApplyRootScale();
        currentFrame = loopStartFrame;
    }

    /// <summary>Hides all nodes and plays a state of the animator instead.</summary>
    public void PlayAnimation(string stateName)
    {
        HideAllNodes();
        Object.Get<Animator>()?.Play(stateName);
    }

    public void HideAllNodes()
    {
        foreach (var node in placed)
            if (node.renderer is { } renderer)
                renderer.visible = false;
    }

    public Vector3 GetScaling() => rootTransform?.Scaling ?? Vector3.One;

    /// <summary>Returns the number of atlas pages in a folder.</summary>
    public static int SpriteCount(string folder) => new DirectoryInfo(folder).GetFiles()
        .Count(static f => f.Extension.Contains("png", StringComparison.Ordinal) && f.Name.Contains("spritemap", StringComparison.Ordinal));

    private void SliceSprites()
    {
        DebugLogger.Log($"Sprite Count: {sprites.Length}");
        foreach (var picture in sprites)
            spriteTable.Add(Path.GetFileName(picture.Path), new(picture));
        if (spritemapJson is null)
            return;
        foreach (string name in AnimationReader.ReadRotated(spritemapJson.Text))
            spriteTable[name] = spriteTable[name] with { IsRotated = true };
    }

    private void AddLabel(string label, int frame)
    {
        frameLabels[label] = frame;
        FrameLevel.Add(label);
    }

    /// <summary>Clips layers with the content of the mask layers that they name.</summary>
    private void PrepareMasks()
    {
        foreach (var node in LayerStateObjDICT.Values)
        {
            if (node.maskLayer is not { } mask || node.renderer is not null || node.sceneObject.Get<ClipArea>() is not null)
                continue;
            if (LayerStateObjDICT.Values.FirstOrDefault(n => n.maskSpriteByFrame.Count > 0 && IsIn(n, mask)) is not { } shape)
                continue;
            var area = shape.sceneObject.Get<ClipArea>() ?? shape.sceneObject.Add<ClipArea>();
            node.sceneObject.Add<ClipArea>(a => a.like = area);
        }
    }

    private static bool IsIn(LayerStateObj node, LayerStateObj layer)
    {
        for (var above = node; above is not null; above = above.parent)
            if (above == layer)
                return true;
        return false;
    }

    private void Show(LayerStateObj node)
    {
        Place(node, currentFrame);
        if (node.renderer is not { } renderer)
            return;
        renderer.visible = node.spriteByFrame.TryGetValue(currentFrame, out string? name) && spriteTable.ContainsKey(name);
        if (node.maskSpriteByFrame.TryGetValue(currentFrame, out string? cut) && node.sceneObject.Get<ClipArea>() is { } area)
            area.picture = spriteTable.GetValueOrDefault(cut)?.Picture;
        if (!renderer.visible)
            return;

        var sprite = spriteTable[name!];
        renderer.picture = sprite.Picture;
        if (sprite.IsRotated)
            (renderer.pivot, node.sceneObject.LocalScale) = (new(1, 0), new(-1, -1, 1));   // turned by 180° in place
        if (node.orderByFrame.TryGetValue(currentFrame, out int slot))
            renderer.order = -slot;
        if (node.colourByFrame.TryGetValue(currentFrame, out var colour))
            Paint(renderer, colour);
    }

    /// <summary>Moves a node to its place on a frame. Files count in pixels and downwards, scenes in units and upwards.</summary>
    private static void Place(LayerStateObj node, int frame)
    {
        var o = node.sceneObject;
        if (node.matrixByFrame.TryGetValue(frame, out var m))
        {
            // Uses the matrix itself, because the decomposed scale is never negative and would lose mirroring.
            float x = MathF.Sqrt(m[0, 0] * m[0, 0] + m[0, 1] * m[0, 1]);
            float y = x == 0 ? 0 : (m[0, 0] * m[1, 1] - m[0, 1] * m[1, 0]) / x;
            o.LocalPosition = new(m[3, 0] * Pixel, -m[3, 1] * Pixel, 0);
            o.LocalRotation.Z = -MathF.Atan2(m[0, 1], m[0, 0]) * 180 / MathF.PI;
            o.LocalScale = new(x, y, 1);
        }
        else if (node.transformByFrame.TryGetValue(frame, out var at))
        {
            o.LocalPosition = new(at.Position.X * Pixel, -at.Position.Y * Pixel, 0);
            o.LocalRotation.Z = -at.Rotation.Z * 180 / MathF.PI;
            o.LocalScale = new(at.Scaling.X, at.Scaling.Y, 1);
        }
    }

    /// <summary>
    /// Draws the offset as a colour blended over the picture (<see cref="Renderer.wash"/>).
    /// That weakens the picture, so the tint is raised to compensate.
    /// </summary>
    private static void Paint(Renderer renderer, ColourTransform colour)
    {
        var (times, plus) = (colour.Multiplier, Vector4.Clamp(colour.Offset, Vector4.Zero, Vector4.One));
        float cover = Math.Max(plus.X, Math.Max(plus.Y, plus.Z));
        var tint = Vector4.Clamp(times / Math.Max(1 - cover, 0.001f), Vector4.Zero, Vector4.One);
        renderer.tint = new(tint.X, tint.Y, tint.Z, Math.Clamp(times.W + colour.Offset.W, 0, 1));
        renderer.wash = cover <= 0 ? null : new(plus.X / cover, plus.Y / cover, plus.Z / cover, cover);
    }

    private void ApplyRootScale()
    {
        if (rootNode is null || rootTransform is not { Scaling: var scale } || float.IsNaN(scale.X + scale.Y + scale.Z) || scale == Vector3.One)
            return;
        var now = rootNode.sceneObject.LocalScale;
        rootNode.sceneObject.LocalScale = new(
            scale.X == 0 ? now.X : now.X * scale.X, scale.Y == 0 ? now.Y : now.Y * scale.Y, scale.Z == 0 ? now.Z : now.Z * scale.Z);
    }
}

/// <summary>Picture of a sprite, and whether the atlas stores it turned by 180°.</summary>
public sealed record SpriteEntry(Picture Picture, bool IsRotated = false);
