using Engine;
using LanternBeat.Core;
using LanternBeat.Menus;
using LanternBeat.Online;
using LanternBeat.Ui;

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
        var profile = DataStores.Instance.ProfileStore;
        playerName.Set(profile.HasPlayerName() ? profile.GetPlayerName() : TextTranslator.Translate(PlayerStorage.NoName));
        playerNamePopup.ChangePlayerNameEvent += name => playerName.Set(name);
        if (playerAvatarImg is null)
            return;
        playerAvatarImg.picture = LevelController.ins.songData?.GetCharacterIcon(DataStores.Instance.ProfileStore.GetPlayerAvatarId());
        selectPlayerAvatarPopup.imgAvatar = playerAvatarImg;
    }
}
