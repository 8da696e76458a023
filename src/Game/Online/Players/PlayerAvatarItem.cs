using Engine;
using LanternBeat.Core;

namespace LanternBeat.Online;

/// <summary>A picture that the player can choose.</summary>
public sealed class PlayerAvatarItem : Component
{
    public string id = "";
    public Image avatarImg;

    /// <summary>Shown around the chosen picture.</summary>
    public Image borderImg;
    public Button selectButton;

    public void SetInfo(PlayerAvatarData avatar)
    {
        id = avatar.Id;
        avatarImg.picture = avatar.Sprite;
        UpdateState(DataStores.Instance.ProfileStore.GetPlayerAvatarId() == id);
    }

    /// <summary>Shows a border if the picture is chosen, otherwise a button to choose it.</summary>
    public void UpdateState(bool selected)
    {
        selectButton.SetActive(!selected);
        borderImg.SetActive(selected);
    }

    public void OnClickSelectAvatar() => Object.FindAbove<SelectPlayerAvatarPopup>()!.OnSelectAvatar(this);
}
