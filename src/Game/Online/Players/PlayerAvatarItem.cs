using Engine;
using LanternBeat.Core;

namespace LanternBeat.Online;

/// <summary>A face that can be chosen.</summary>
public sealed class PlayerAvatarItem : Component
{
    public string id = "";
    public Image avatarImg;
    public Image borderImg;
    public Button selectButton;

    public void SetInfo(PlayerAvatarData avatar)
    {
        id = avatar.Id;
        avatarImg.picture = avatar.Sprite;
        UpdateState(DataStores.Instance.ProfileStore.GetPlayerAvatarId() == id);
    }

    /// <summary>The chosen one has another border and no button.</summary>
    public void UpdateState(bool selected)
    {
        selectButton.SetActive(!selected);
        borderImg.tint = selected ? new(1, 235 / 255f, 4 / 255f) : Colour.White;
    }

    public void OnClickSelectAvatar() => SelectPlayerAvatarPopup.ins.OnSelectAvatar(this);
}
