/*
 * Shows one row of avatars in a list cell, which keeps its row data so that it can be redrawn
 * later.
 */
using Engine;

namespace LanternBeat.Online;

/// <summary>A row of pictures to choose from.</summary>
public sealed class PlayerAvatarRowItem : ListCell
{
    public List<PlayerAvatarItem> playerAvatarItems = [];

    private PlayerAvatarRowData data;

    public void SetData(PlayerAvatarRowData data)
    {
        this.data = data;
        RefreshCellView();
    }

    public override void RefreshCellView()
    {
        // Slots without a picture are hidden: with 4 slots and 2 avatars, slots 2 and 3 disappear.
        for (int i = 0; i < playerAvatarItems.Count; i++)
        {
            playerAvatarItems[i].SetActive(i < data.Avatars.Count);
            if (i < data.Avatars.Count)
                playerAvatarItems[i].SetInfo(data.Avatars[i]);
        }
    }
}
