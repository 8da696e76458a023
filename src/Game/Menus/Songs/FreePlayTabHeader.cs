using Engine;

namespace LanternBeat.Menus;

/// <summary>A tab above the songs.</summary>
public sealed class FreePlayTabHeader : Component
{
    private static readonly Colour Pinned = new(0.2784314f, 1, 0.92941177f);

    public Image plate, icon;
    public Picture on, off;
    public Text label;
    public Colour onTint, offTint;

    /// <summary>Lets a pack be kept at the front.</summary>
    public Image pin;

    private FreePlayTabHeaderController headers;

    /// <summary>Which list it opens.</summary>
    public int Type { get; private set; }

    /// <summary>The pack, if it is one.</summary>
    public string ModId { get; private set; } = "";

    public void SetInfo(FreePlayTabHeaderController headers, int type, string modId, string text, Picture? picture)
    {
        (this.headers, Type, ModId) = (headers, type, modId);
        label.content = text;
        icon.picture = picture;
        icon.SetActive(picture is not null);
        Follow();
    }

    public void SetTabEnable(bool isChosen, int pinnedAt)
    {
        plate.picture = isChosen ? on : off;
        label.tint = isChosen ? onTint : offTint;
        pin.SetActive(ModId.Length > 0 && (isChosen || pinnedAt > 0));
        pin.tint = pinnedAt > 0 ? Pinned : Colour.White;
    }

    protected override void OnUpdate() => Follow();

    public void Choose() => headers.OnClickTabHeader(this);

    public void Pin() => headers.OnClickPinModButton(this);

    /// <summary>In a wide window the picture alone says it.</summary>
    private void Follow() => label.SetActive(icon.picture is null || !Screen.IsLandscape);
}
