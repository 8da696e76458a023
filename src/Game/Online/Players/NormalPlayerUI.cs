/*
 * Fills a drop-down with the catalogue's character icons and stores the file name of the picked
 * one as the avatar id. OnUpdate polls until icons exist, and Offer then fills the list once,
 * because a filled avatarSprites ends the polling. Later picks go to UpdateAvatar.
 */
using Engine;
using LanternBeat.Ads;
using LanternBeat.Menus;
using LanternBeat.Core;

namespace LanternBeat.Online;

/// <summary>Lets the player choose a face for the profile.</summary>
public sealed class NormalPlayerUI : Component
{
    public DropDown dropdownAvatar;

    private List<Picture> avatarSprites = [];

    public void UpdateAvatar(int index)
    {
        string name = NameOf(avatarSprites[index]);
        DebugLogger.Log($"UpdateAvatar {name}");
        DataStores.Instance.ProfileStore.SetPlayerAvatarId(name);
        AdsManager.ins.ShowAdsAndLoading(isMain: false);
    }

    protected override void OnUpdate()
    {
        // The catalogue may still be on its way.
        if (avatarSprites.Count == 0 && LevelController.ins?.SongData?.CharacterIcons is { Count: > 0 } icons)
            Offer(icons);
    }

    private static string NameOf(Picture icon) => Path.GetFileName(icon.Path);

    private void Offer(List<Picture> icons)
    {
        avatarSprites = icons;
        dropdownAvatar.options = avatarSprites.ConvertAll(static icon => new DropDownOption { picture = icon });
        string chosen = DataStores.Instance.ProfileStore.GetPlayerAvatarId();
        // FindIndex gives -1 if no icon has the stored name. The handler is added afterwards, so
        // this preselection doesn't run UpdateAvatar.
        dropdownAvatar.Show(avatarSprites.FindIndex(icon => NameOf(icon) == chosen));
        dropdownAvatar.onChange.Add(UpdateAvatar);
    }
}
