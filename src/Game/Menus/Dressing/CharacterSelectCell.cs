using Engine;
using LanternBeat.Characters;
using LanternBeat.Core;

namespace LanternBeat.Menus;

/// <summary>Shows one item of a <see cref="CharacterSelect"/>.</summary>
public class CharacterSelectCell : ListCell
{
    /// <summary>If it isn't set, the list is looked for among the parents.</summary>
    public CharacterSelect? BGSelect;
    public Image? image;
    public Text? text;

    /// <summary>Hidden if the item has no heading.</summary>
    public Text? heading;
    public SceneObject? gLock, gSelect, gInUse;

    /// <summary>Shown while the item isn't downloaded, and while it is being downloaded.</summary>
    public SceneObject? downloadButton, iconLoading;

    /// <summary>Price of every item in such cells; 0 if they aren't sold.</summary>
    public int coin;

    /// <summary>Scene of the event that gives every item in such cells.</summary>
    public string eventId = "";

    public SelectItem Item { get; private set; } = new("");

    public bool isLock { get; private set; }
    public bool isSelect { get; private set; }
    public bool isInUse { get; private set; }

    public virtual void Show(SelectItem item)
    {
        Item = item;
        if (image is not null)
            (image.picture, image.keepAspect) = (item.Icon, true);
        text?.Set(item.Caption);
        if (heading is not null)
        {
            heading.Set(item.Heading);
            heading.SetActive(item.Heading.Length > 0);
            text?.top = heading.Object.IsActive;   // alone it stands in the middle
        }

        ShowDownload();
    }

    public void UpdateStatus(bool locked, bool selected, bool inUse)
    {
        (isLock, isSelect, isInUse) = (locked, selected, inUse);
        gLock?.SetActive(locked);
        gSelect?.SetActive(selected);
        gInUse?.SetActive(inUse);
    }

    public override void RefreshCellView() => BGSelect?.UpdateStateCell(this);

    public void OnClick() => (BGSelect ??= Object.FindAbove<CharacterSelect>())?.OnCellClick(Item);

    public void OnClickDownloadButton()
    {
        if (Item.Resource is not { } resource)
            return;
        DownloadManager.Instance.DownloadCharacter(resource, ShowDownload, ShowDownload, null);
        ShowDownload();
    }

    // The cell may show another item by now, so it reads the state of that one.
    private void ShowDownload(CharacterResource _) => ShowDownload();

    private void ShowDownload()
    {
        downloadButton?.SetActive(GameConfig.ENABLE_DOWNLOAD_CHARACTER_BUTTON >= 1 && !Item.IsPresent);
        iconLoading?.SetActive(Item.Resource is { } resource && DownloadManager.Instance.IsDownloadingCharacter(resource));
    }
}
