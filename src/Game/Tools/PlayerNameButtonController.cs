/*
 * Shows the stored name and picture once at the start. Later names arrive through the popup's
 * event, while the avatar popup is handed the image itself.
 */
using Engine;
using LanternBeat.Core;
using LanternBeat.Menus;
using LanternBeat.Online;

namespace LanternBeat.Tools;

/// <summary>Shows name and face of the player, and lets both be changed.</summary>
public sealed class PlayerNameButtonController : Component
{
    public PlayerNamePopup playerNamePopup;
    public Text playerName;
    public SelectPlayerAvatarPopup selectPlayerAvatarPopup;
    public Image? playerAvatarImg;

    public void OnPlayerNameEdittingButtonClicked() => playerNamePopup.SetActive(true);

    public void OpenSelectPlayerAvatarPopup() => selectPlayerAvatarPopup.Open();

    protected override void OnStart()
    {
        playerName.Set(DataStores.Instance.ProfileStore.GetPlayerName());
        playerNamePopup.ChangePlayerNameEvent += name => playerName.Set(name);
        // The picture is optional. The name is already set up by now, so leaving here skips the
        // avatar alone.
        if (playerAvatarImg is null)
            return;
        // Without song data the picture becomes null.
        playerAvatarImg.picture = LevelController.ins.SongData?.GetCharacterIcon(DataStores.Instance.ProfileStore.GetPlayerAvatarId());
        selectPlayerAvatarPopup.imgAvatar = playerAvatarImg;
    }
}
