using Engine;

namespace LanternBeat.Characters.Animate;

/// <summary>One node of an animation: a layer, a placed symbol or a sprite. Knows what it shows on each frame of the main timeline.</summary>
public sealed class LayerStateObj
{
    private readonly HashSet<string> known = [];

    public LayerStateObj(string name, LayerStateObj? parent, LayerStateObj? ownerLayer, LayerStateObj? colourSource)
    {
        (this.name, this.parent, this.ownerLayer, this.colourSource) = (name, parent, ownerLayer, colourSource);
        sceneObject = new SceneObject(name, parent?.sceneObject);
    }

    public string name { get; }

    public SceneObject sceneObject { get; }

    /// <summary>What it was made inside.</summary>
    public LayerStateObj? parent { get; }

    public LayerStateObj? ownerLayer { get; }

    /// <summary>Its colours apply here too.</summary>
    public LayerStateObj? colourSource { get; }

    /// <summary>Content of the mask layer cuts this.</summary>
    public LayerStateObj? maskLayer { get; internal set; }

    /// <summary>Its content isn't shown, but cuts other layers.</summary>
    public bool isMask { get; internal set; }

    /// <summary>Null for layers and symbols.</summary>
    public Sprite? renderer { get; internal set; }

    /// <summary>Keys of the nodes inside, in the order in which they appeared.</summary>
    public List<string> children { get; } = [];

    public Dictionary<int, string> spriteByFrame { get; } = [];

    /// <summary>The same for the content of masks.</summary>
    public Dictionary<int, string> maskSpriteByFrame { get; } = [];

    public Dictionary<int, decomposedMat> transformByFrame { get; } = [];

    public Dictionary<int, Matrix3> matrixByFrame { get; } = [];

    /// <summary>Slots; the lowest is in front.</summary>
    public Dictionary<int, int> orderByFrame { get; } = [];

    public Dictionary<int, ColourTransform> colourByFrame { get; } = [];

    internal void AddChild(string key)
    {
        if (known.Add(key))
            children.Add(key);
    }
}
