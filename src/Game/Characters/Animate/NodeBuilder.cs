using System.Numerics;
using Engine;

namespace LanternBeat.Characters.Animate;

/// <summary>
/// Bakes an animation: walks its timelines once and stores in each node what it shows on each frame.
/// If a later keyframe contains the same node, the new frames are added to that node.
/// </summary>
/// <param name="symbols">Timelines of the symbols, by name.</param>
/// <param name="nodes">Receives every node, by its key.</param>
/// <param name="resumeAt">Frame at which each layer of a movie clip continues when the clip is placed again, by the layer's key.</param>
internal sealed class NodeBuilder(Dictionary<string, TimeLine> symbols, Dictionary<string, LayerStateObj> nodes, Dictionary<string, int> resumeAt)
{
    private const int MaxDepth = 60;   // levels of nested symbols; one that contained itself would never end

    private const long MaxPlaced = 1_000_000;   // sprites and symbols in all frames together; a tiny file could ask for billions

    private int depth;
    private long placed;

    /// <summary>Called with the label and the first frame of each labelled keyframe of the main timeline.</summary>
    public Action<string, int> OnLabel { get; init; } = static (_, _) => { };

    public void Build(LayerStateObj root, TimeLine main)
    {
        root.orderByFrame[0] = 0;
        int slot = 1;
        foreach (var layer in main.Layers)
        {
            var node = AddLayer(root, layer, root.name, root);
            node.orderByFrame[0] = slot;
            int frame = 0;
            foreach (var key in layer.Frames)
            {
                if (key.Label is { Length: > 0 } label)
                    OnLabel(label, frame);
                slot = AddElements(key, frame, key.Duration, node, slot, numbered: false);
                frame += key.Duration;
            }

            nodes[node.name] = node;
            slot++;
        }

        nodes[root.name] = root;
    }

    private LayerStateObj AddLayer(LayerStateObj parent, Layer layer, string prefix, LayerStateObj colourSource)
    {
        string key = prefix + Named(layer.LayerName);
        if (!nodes.TryGetValue(key, out var node))
        {
            node = new(key, parent, parent.ownerLayer, colourSource)
            {
                isMask = parent.parent?.isMask == true || layer.IsMask,   // everything inside a mask layer is part of the mask
            };
            if (layer.ClippedBy is { } mask)
                node.maskLayer = nodes.GetValueOrDefault(prefix + Named(mask))
                    ?? throw new InvalidDataException($"The layer {layer.LayerName} is cut by {mask}, which doesn't stand before it.");
        }

        parent.AddChild(key);
        return node;
    }

    private static string Named(string layer) => layer.Length == 0 ? "BlankLayer" : layer;

    /// <summary>Adds the content of a keyframe, from front to back. Returns the next free slot.</summary>
    /// <param name="numbered">Whether equal sprites get a node each.</param>
    private int AddElements(Frame key, int start, int duration, LayerStateObj layer, int slot, bool numbered)
    {
        if ((placed += key.Elements.Count * (long)Math.Max(1, duration)) > MaxPlaced)
            throw new InvalidDataException($"{layer.name} is too long: all frames together have more than {MaxPlaced} pictures.");
        int number = 1;
        var used = new HashSet<string>();
        for (int i = key.Elements.Count - 1; i >= 0; i--, slot++)
        {
            var element = key.Elements[i];
            if (element.Sprite is { } sprite)
                AddSprite(sprite, start, duration, numbered ? Unused($"{layer.name}_{sprite.Name}") : layer.name, layer, slot, isBitmap: false);
            else if (element.Instance is { } instance && (instance.SymbolName.Length > 0 || instance.Bitmap is not null))
                slot = AddSymbol(instance, start, duration, Unused($"{layer.name}_{instance.SymbolName}{instance.InstanceName}"), layer, slot);
        }

        return slot;

        string Unused(string name)
        {
            while (!used.Add(name + number))
                number++;
            return name + number;
        }
    }

    private void AddSprite(AtlasSprite sprite, int start, int duration, string prefix, LayerStateObj parent, int slot, bool isBitmap)
    {
        string key = prefix + sprite.Name;
        if (!nodes.TryGetValue(key, out var node))
        {
            node = isBitmap ? new(key, parent, parent.ownerLayer, parent) : new(key, parent, parent, parent.colourSource);
            node.renderer = node.sceneObject.Add<Sprite>(static s => (s.pivot, s.visible) = (new(0, 1), false));
            node.isMask = node.ownerLayer?.isMask == true;
            nodes[key] = node;
        }

        var place = new decomposedMat(sprite.Position, Vector3.Zero, Vector3.One);
        for (int t = start; t < start + duration; t++)
        {
            node.transformByFrame[t] = place;
            node.orderByFrame[t] = slot;
            if (node.colourSource?.colourByFrame.TryGetValue(t, out var colour) == true)
                node.colourByFrame[t] = colour;
            (node.isMask ? node.maskSpriteByFrame : node.spriteByFrame)[t] = sprite.Name;
        }

        parent.AddChild(key);
    }

    private int AddSymbol(InstanceProperties instance, int start, int duration, string key, LayerStateObj layer, int slot)
    {
        if (!nodes.TryGetValue(key, out var node))
            nodes[key] = node = new(key, layer, layer, layer.colourSource);
        layer.AddChild(key);
        var transform = instance.DecomposedMatrix ?? instance.Matrix?.ComputeDecomposedMat();
        for (int t = start; t < start + duration; t++)
        {
            if (transform is not null)
                node.transformByFrame[t] = transform;
            if (instance.Matrix is { } matrix)
                node.matrixByFrame[t] = matrix;
            node.orderByFrame[t] = slot;
            if (ColourAt(t, instance.Color, node.colourSource!.colourByFrame) is { } colour)
                node.colourByFrame[t] = colour;
        }

        if (instance.Bitmap is { } bitmap)
        {
            AddSprite(bitmap, start, duration, key, node, slot, isBitmap: true);
            return slot;
        }

        if (!symbols.TryGetValue(instance.SymbolName, out var timeline))
            throw new InvalidDataException($"{layer.name} places the symbol {instance.SymbolName}, which isn't there.");
        if (++depth > MaxDepth)
            throw new InvalidDataException($"{instance.SymbolName} contains itself, or too much.");
        slot = Play(instance, timeline, node, start, start + duration, slot);
        depth--;
        return slot;
    }

    private static ColourTransform? ColourAt(int frame, Colour? own, Dictionary<int, ColourTransform> around)
    {
        if (around.Count == 0)
            return own?.ToTransform() ?? ColourTransform.Identity;
        bool isAround = around.TryGetValue(frame, out var enclosing);
        return own is null ? isAround ? enclosing : null : ColourTransform.BlendColor(own.ToTransform(), isAround ? enclosing : ColourTransform.Identity);
    }

    /// <summary>Fills a span of frames with the timeline of a placed symbol, repeated if the symbol loops. Returns the next free slot.</summary>
    private int Play(InstanceProperties instance, TimeLine timeline, LayerStateObj symbol, int start, int end, int slot)
    {
        var kind = instance.Kind;
        if (kind == SymbolKind.Unknown)
            return slot;

        bool repeats = kind is SymbolKind.MovieClip or SymbolKind.Loop;
        bool isNumbered = kind is SymbolKind.Loop or SymbolKind.PlayOnce;
        var resumed = new Dictionary<string, int>();
        int first = slot, from = start;
        do
        {
            int reached = from;
            slot = first;   // every repetition is drawn at the same depth
            foreach (var layer in timeline.Layers)
            {
                var node = AddLayer(symbol, layer, symbol.name, symbol);
                if (from == start && repeats)
                    node.orderByFrame[start] = slot;
                int local = from > start ? 0 : kind == SymbolKind.MovieClip ? resumeAt.GetValueOrDefault(node.name) : instance.FirstFrame - 1;
                int at = layer.Frames.FindIndex(f => f.Index <= local && local < f.Index + f.Duration);
                if (at < 0)
                    (at, local) = (0, Math.Min(local, 0));   // no keyframe there, so the layer starts with its first one
                int frame = from, free = slot;
                for (bool isFirst = true; at < layer.Frames.Count && frame < end; at++, isFirst = false)
                {
                    var key = layer.Frames[at];
                    int length = kind == SymbolKind.SingleFrame ? end - start : Math.Clamp(key.Duration + (isFirst ? key.Index - local : 0), 0, end - frame);
                    free = Math.Max(free, AddElements(key, frame, length, node, slot, isNumbered));
                    frame += length;
                }

                reached = Math.Max(reached, frame);
                resumed[node.name] = timeline.TimelineDuration > 0 ? frame % timeline.TimelineDuration : frame;
                slot = free;
                nodes.TryAdd(node.name, node);
            }

            if (repeats && reached == from && from < end)
                throw new InvalidDataException($"{instance.SymbolName} has nothing that takes time, so it never ends.");
            from = reached;
        }
        while (repeats && from < end);

        if (kind == SymbolKind.MovieClip)
            foreach (var (key, frame) in resumed)
                resumeAt[key] = frame;
        return slot;
    }
}
