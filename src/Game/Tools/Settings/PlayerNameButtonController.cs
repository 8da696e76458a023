using Engine;
using LanternBeat.Content;
using LanternBeat.Core;
using LanternBeat.Online;

namespace LanternBeat.Tools;

/// <summary>Shows the player's name and picture, and lets the player change them.</summary>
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
        var popups = new List<PlayerNamePopup>();
        Scenes.Root.GetAllBelow(popups);   // leaderboards over this screen have their own
        foreach (var popup in popups)
            popup.ChangePlayerNameEvent += name => playerName.Set(name);
        selectPlayerAvatarPopup.imgAvatar = playerAvatarImg;
    }

    /// <summary>Reads both again, because they may have been changed elsewhere.</summary>
    protected override void OnEnable()
    {
        playerName.Set(GamePlayer.OwnName);
        playerAvatarImg?.picture = SongCatalogue.Current.Data.GetCharacterIcon(DataStores.Instance.ProfileStore.GetPlayerAvatarId());
    }
}
