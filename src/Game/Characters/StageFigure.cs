using System.Numerics;
using Engine;

namespace LanternBeat.Characters;

/// <summary>What stands on a stage: where it is and how it is coloured. Its looks are the renderers on and below its object.</summary>
public abstract class StageFigure : Component
{
    private const float MissStrength = 0.6f;

    /// <summary>Units from the middle to the points that the camera looks at on either side.</summary>
    public float offsetShowCam = 1;

    /// <summary>Where it touches the ground.</summary>
    public SceneObject? footTranform;

    /// <summary>What the camera looks at.</summary>
    public SceneObject? focusCameraTranform;

    /// <summary>Its size on selection screens; figures that take each other's place compare it.</summary>
    public float characterSelectionScale = 1;

    public QELColor? color;

    public Colour colorChangeWhenMiss = new(85 / 255f, 40 / 255f, 193 / 255f);

    public Material? materialMiss;

    private readonly List<Colour> startColours = [];

    /// <summary>The main renderer.</summary>
    public Renderer? spriteRenderer { get; protected set; }

    /// <summary>Every renderer, sleeping ones too.</summary>
    public List<Renderer> spriteRenderers { get; } = [];

    /// <summary>Shown when nothing was missed.</summary>
    public Material normalMaterial { get; private set; } = Material.Plain;

    /// <summary>Shown now.</summary>
    public Material CurrentMaterial { get; set; } = Material.Plain;

    /// <summary>Finds the renderers again, as after a change of looks.</summary>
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

    /// <summary>Colours every renderer at once.</summary>
    public virtual void SetColor(Colour colour)
    {
        foreach (var renderer in spriteRenderers)
            renderer.tint = colour;
    }

    /// <summary>Goes over to a colour in the time that belongs to it.</summary>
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

    /// <summary>Changes how all renderers are coloured, unless they already look like that.</summary>
    public virtual void SetMaterial(Material? material)
    {
        if (material is null || spriteRenderer is null)
            return;
        if (!CompareMaterial(CurrentMaterial, normalMaterial) && (materialMiss is null || !CompareMaterial(CurrentMaterial, materialMiss)))
        {
            // Somebody has given the figure another look, which is its usual one from now on.
            if (material == normalMaterial)
                material = CurrentMaterial;
            normalMaterial = CurrentMaterial;
        }

        if (CompareMaterial(CurrentMaterial, material))
            return;
        CurrentMaterial = material;
        Object.Tint = material.Tint;
    }

    public void ChangeColorWhenMiss(Colour colour)
    {
        colorChangeWhenMiss = colour;
        if (materialMiss is not null)
            materialMiss = materialMiss with { Colour = colour };
    }

    public static bool CompareMaterial(Material one, Material other) => one.Shader == other.Shader;

    /// <summary>The middle of the main renderer.</summary>
    public virtual Vector3 GetCenterPosition() => spriteRenderer?.Bounds is { } area ? new(area.Middle, Object.Position.Z) : Object.Position;

    public virtual Vector3 GetLeftPosition() => GetCenterPosition() - new Vector3(offsetShowCam, 0, 0);

    public virtual Vector3 GetRightPosition() => GetCenterPosition() + new Vector3(offsetShowCam, 0, 0);

    public virtual Vector3 GetFootPosition() => footTranform.Alive()?.Position ?? Object.Position;

    /// <summary>Puts the feet on a place.</summary>
    public virtual void SetPosition(Vector3 point) => Object.Position += point - GetFootPosition();

    /// <summary>Puts the feet where the other's are.</summary>
    public virtual void SetPosition(Character other) => SetPosition(other.GetFootPosition());

    public virtual SceneObject? GetFocusTransform() => focusCameraTranform.Alive();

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

    /// <summary>What moves, not its shadow on the ground.</summary>
    private Renderer? Body() => spriteRenderers.Find(static r => r is IPosed);

    private void Blend(float t)
    {
        for (int i = 0; i < Math.Min(startColours.Count, spriteRenderers.Count); i++)
            spriteRenderers[i].tint = Colour.Lerp(startColours[i], color!.ToColour(), t);
    }
}
