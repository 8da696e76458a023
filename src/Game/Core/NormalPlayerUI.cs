/*
 * Fills a drop-down with the current song data's character icons and stores the picked one in the
 * profile by its file name. OnStart must run before UpdateAvatar, which looks the icon up in the
 * list built there.
 */
using Engine;
using LanternBeat.Ads;
using LanternBeat.Menus;

namespace LanternBeat.Core;

/// <summary>Lets the player choose a face for the profile.</summary>
public sealed class NormalPlayerUI : Component
{
    public DropDown dropdownAvatar;

    private List<Picture> avatarSprites;

    public void UpdateAvatar(int index)
    {
        string name = NameOf(avatarSprites[index]);
        DebugLogger.Log($"UpdateAvatar {name}");
        DataStores.Instance.ProfileStore.SetPlayerAvatarId(name);
        AdsManager.ins.ShowAdsAndLoading(isMain: false);
    }

    protected override void OnStart()
    {
        avatarSprites = LevelController.ins.Alive()?.SongData?.CharacterIcons ?? [];
        dropdownAvatar.options = avatarSprites.ConvertAll(static icon => new DropDownOption { picture = icon });
        string chosen = DataStores.Instance.ProfileStore.GetPlayerAvatarId();
        // FindIndex gives -1 if no icon has the stored name.
        dropdownAvatar.Show(avatarSprites.FindIndex(icon => NameOf(icon) == chosen));
        // Added after Show, so that displaying the stored choice doesn't save it again and bring
        // up an ad.
        dropdownAvatar.onChange.Add(UpdateAvatar);
    }

    private static string NameOf(Picture icon) => Path.GetFileName(icon.Path);
}
