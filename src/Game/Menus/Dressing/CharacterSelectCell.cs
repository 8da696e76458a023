using Engine;
using LanternBeat.Characters;
using LanternBeat.Content;
using LanternBeat.Core;

namespace LanternBeat.Menus;

/// <summary>One of the things that can be chosen.</summary>
public class CharacterSelectCell : ListCell
{
    /// <summary>Found above, unless it is set.</summary>
    public CharacterSelect? BGSelect;
    public Image? image;
    public Text? text;
    public SceneObject? gLock, gSelect, gInUse;

    /// <summary>Shown while it has to be fetched first.</summary>
    public SceneObject? downloadButton, iconLoading;

    /// <summary>What everything in such cells costs; 0 if it isn't sold.</summary>
    public int coin;

    /// <summary>The scene of the event that gives everything in such cells.</summary>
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

    // The cell may show something else by now, which is asked for its own state.
    private void ShowDownload(CharacterResource _) => ShowDownload();

    private void ShowDownload()
    {
        downloadButton?.SetActive(GameConfig.ENABLE_DOWNLOAD_CHARACTER_BUTTON >= 1 && !Item.IsPresent);
        iconLoading?.SetActive(Item.Resource is { } resource && DownloadManager.Instance.IsDownloadingCharacter(resource));
    }
}
