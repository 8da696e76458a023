using Engine;

namespace LanternBeat.Characters.Animate;

/// <summary>Node of an animation: a layer, a placed symbol or a sprite. Stores what it shows on each frame of the main timeline.</summary>
public sealed class LayerStateObj
{
    private readonly HashSet<string> known = [];

    public LayerStateObj(string name, LayerStateObj? parent, LayerStateObj? ownerLayer, LayerStateObj? colourSource)
    {
        this.name = name;
        this.parent = parent;
        this.ownerLayer = ownerLayer;
        this.colourSource = colourSource;
        sceneObject = new SceneObject(name, parent?.sceneObject);
    }

    public string name { get; }

    public SceneObject sceneObject { get; }

    /// <summary>Node that contains this one; null for the root.</summary>
    public LayerStateObj? parent { get; }

    public LayerStateObj? ownerLayer { get; }

    /// <summary>Node whose colours also apply to this one.</summary>
    public LayerStateObj? colourSource { get; }

    /// <summary>Layer whose content clips this one; null if none does.</summary>
    public LayerStateObj? maskLayer { get; internal set; }

    /// <summary>Whether the content is invisible and only clips other layers.</summary>
    public bool isMask { get; internal set; }

    /// <summary>Null for layers and symbols.</summary>
    public Sprite? renderer { get; internal set; }

    /// <summary>Keys of the nodes inside, in the order in which they appeared.</summary>
    public List<string> children { get; } = [];

    public Dictionary<int, string> spriteByFrame { get; } = [];

    /// <summary>Names of the sprites that clip other layers, by frame. Only masks have them.</summary>
    public Dictionary<int, string> maskSpriteByFrame { get; } = [];

    public Dictionary<int, decomposedMat> transformByFrame { get; } = [];

    public Dictionary<int, Matrix3> matrixByFrame { get; } = [];

    /// <summary>Drawing slot on each frame; the lowest is in front.</summary>
    public Dictionary<int, int> orderByFrame { get; } = [];

    public Dictionary<int, ColourTransform> colourByFrame { get; } = [];

    internal void AddChild(string key)
    {
        if (known.Add(key))
            children.Add(key);
    }
}
