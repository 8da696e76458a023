using Engine;
using LanternBeat.Core;

namespace LanternBeat.Online;

/// <summary>A face that can be chosen.</summary>
public sealed class PlayerAvatarItem : Component
{
    public string id = "";
    public Image avatarImg;

    /// <summary>Around the chosen one.</summary>
    public Image borderImg;
    public Button selectButton;

    public void SetInfo(PlayerAvatarData avatar)
    {
        id = avatar.Id;
        avatarImg.picture = avatar.Sprite;
        UpdateState(DataStores.Instance.ProfileStore.GetPlayerAvatarId() == id);
    }

    /// <summary>The chosen one has a border and no button.</summary>
    public void UpdateState(bool selected)
    {
        selectButton.SetActive(!selected);
        borderImg.SetActive(selected);
    }

    public void OnClickSelectAvatar() => Object.FindAbove<SelectPlayerAvatarPopup>()!.OnSelectAvatar(this);
}
