using Engine;

namespace LanternBeat.Menus;

/// <summary>A tab above the song list.</summary>
public sealed class FreePlayTabHeader : Component
{
    private static readonly Colour Pinned = new(0.2784314f, 1, 0.92941177f);

    public Image plate, icon;
    public Picture on, off;
    public Text label;
    public Colour onTint, offTint;

    /// <summary>Pins the pack of this tab to the front.</summary>
    public Image pin;

    private FreePlayTabHeaderController headers;

    /// <summary>Kind of the list that the tab opens, such as <see cref="ListSongController.ALL_SONGS"/>.</summary>
    public int Type { get; private set; }

    /// <summary>Id of the pack that the tab opens; empty for other tabs.</summary>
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
        label.tint = isChosen ? TabHeader.LabelColour(onTint) : offTint;
        pin.SetActive(ModId.Length > 0 && (isChosen || pinnedAt > 0));
        pin.tint = pinnedAt > 0 ? Pinned : Colour.White;
    }

    protected override void OnUpdate() => Follow();

    public void Choose() => headers.OnClickTabHeader(this);

    public void Pin() => headers.OnClickPinModButton(this);

    /// <summary>In wide windows a tab with an icon has no text.</summary>
    private void Follow() => label.SetActive(icon.picture is null || !Screen.IsLandscape);
}
