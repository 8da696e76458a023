using System.Numerics;
using Engine;

namespace LanternBeat.Characters;

/// <summary>Base class of what stands on a stage. Places and colours the renderers on and below its object.</summary>
public abstract class StageFigure : Component
{
    private const float MissStrength = 0.6f;

    /// <summary>Distance in units from the middle to the points on either side that the camera looks at.</summary>
    public float offsetShowCam = 1;

    /// <summary>Point where the figure touches the ground.</summary>
    public SceneObject? footTranform;

    /// <summary>Point that the camera looks at.</summary>
    public SceneObject? focusCameraTranform;

    /// <summary>Scale on selection screens. A figure that replaces another is scaled by the ratio of their values.</summary>
    public float characterSelectionScale = 1;

    public QELColor? color;

    public Colour colorChangeWhenMiss = new(85 / 255f, 40 / 255f, 193 / 255f);

    public Material? materialMiss;

    private readonly List<Colour> startColours = [];

    /// <summary>The main renderer.</summary>
    public Renderer? spriteRenderer { get; protected set; }

    /// <summary>All renderers, including inactive ones.</summary>
    public List<Renderer> spriteRenderers { get; } = [];

    /// <summary>Material that is used unless a note was missed.</summary>
    public Material normalMaterial { get; private set; } = Material.Plain;

    public Material CurrentMaterial { get; set; } = Material.Plain;

    /// <summary>Collects the renderers again. Call it after the looks have changed.</summary>
    public void LoadSpriteRenderer()
    {
        spriteRenderers.Clear();
        Object.GetAllBelow(spriteRenderers);
        spriteRenderer = Object.Get<Renderer>() ?? Body() ?? spriteRenderers.FirstOrDefault();
    }

    /// <summary>Shifts all renderers so that the lowest gets this order.</summary>
    public virtual void SetSortingOrder(int order)
    {
        if (spriteRenderers.Count > 0)
            ShiftOrder(order - spriteRenderers.Min(static r => r.SortingOrder));
    }

    /// <summary>Sets the colour of all renderers at once, without a transition.</summary>
    public virtual void SetColor(Colour colour)
    {
        foreach (var renderer in spriteRenderers)
            renderer.tint = colour;
    }

    /// <summary>Changes the colour within the seconds that it names. Does nothing if it is null.</summary>
    public virtual void SetColor(QELColor? colour)
    {
        if (colour is null)
            return;
        color = colour;
        startColours.Clear();
        foreach (var renderer in spriteRenderers)
            startColours.Add(renderer.tint);
        this.Tween(colour.time, Ease.OutQuad, static (f, t) => f.Blend(t), id: nameof(SetColor));
    }

    public virtual void SetAlpha(float alpha)
    {
        foreach (var renderer in spriteRenderers)
            renderer.Alpha = alpha;
    }

    public virtual float GetAlpha() => spriteRenderer?.Alpha ?? 1;

    /// <summary>Changes the material, unless the new one looks the same.</summary>
    public virtual void SetMaterial(Material? material)
    {
        if (material is null || spriteRenderer is null)
            return;
        if (!CompareMaterial(CurrentMaterial, normalMaterial) && (materialMiss is null || !CompareMaterial(CurrentMaterial, materialMiss)))
        {
            // The current material was set from outside, so it becomes the normal one.
            if (material == normalMaterial)
                material = CurrentMaterial;
            normalMaterial = CurrentMaterial;
        }

        if (CompareMaterial(CurrentMaterial, material))
            return;
        CurrentMaterial = material;
        Object.Tint = material.Tint;
    }

    public void SetMissMaterial(Material material) => materialMiss = material;

    public void ChangeColorWhenMiss(Colour colour)
    {
        colorChangeWhenMiss = colour;
        if (materialMiss is not null)
            materialMiss = materialMiss with { Colour = colour };
    }

    public static bool CompareMaterial(Material one, Material other) => one.Shader == other.Shader;

    /// <summary>Returns the middle of the main renderer.</summary>
    public virtual Vector3 GetCenterPosition() => spriteRenderer?.Bounds is { } area ? new(area.Middle, Object.Position.Z) : Object.Position;

    public virtual Vector3 GetLeftPosition() => GetCenterPosition() - new Vector3(offsetShowCam, 0, 0);

    public virtual Vector3 GetRightPosition() => GetCenterPosition() + new Vector3(offsetShowCam, 0, 0);

    public virtual Vector3 GetFootPosition() => footTranform.Alive()?.Position ?? Object.Position;

    /// <summary>Moves the figure so that its feet are at this point.</summary>
    public virtual void SetPosition(Vector3 point) => Object.Position += point - GetFootPosition();

    /// <summary>Moves the figure so that its feet are where the other's feet are.</summary>
    public virtual void SetPosition(Character other) => SetPosition(other.GetFootPosition());

    public virtual SceneObject? GetFocusTransform() => focusCameraTranform.Alive();

    /// <summary>Lets the camera look at another point of the figure.</summary>
    public void SetFocusTransform(SceneObject point) => focusCameraTranform = point;

    public void ResetScale(bool isFlipped) =>
        Object.LocalScale = new(isFlipped ? -characterSelectionScale : characterSelectionScale, characterSelectionScale, 0);

    public void ResetSpritePosition()
    {
        if (spriteRenderer is { } main && main.Object != Object)
            main.Object.LocalPosition = Vector3.Zero;
    }

    protected override void OnCreate()
    {
        LoadSpriteRenderer();
        if (spriteRenderer is null)
            return;
        if (color is not null)
            SetColor(color);
        else
            color = new();
        materialMiss ??= new("MissMaterial", "Miss", colorChangeWhenMiss, MissStrength);
    }

    protected void ShiftOrder(int by)
    {
        foreach (var renderer in spriteRenderers)
            renderer.order += by;
    }

    /// <summary>Finds the renderer of the figure itself. In contrast to its shadow on the ground, it has poses.</summary>
    private Renderer? Body() => spriteRenderers.Find(static r => r is IPosed);

    private void Blend(float t)
    {
        for (int i = 0; i < Math.Min(startColours.Count, spriteRenderers.Count); i++)
            spriteRenderers[i].tint = Colour.Lerp(startColours[i], color!.ToColour(), t);
    }
}
