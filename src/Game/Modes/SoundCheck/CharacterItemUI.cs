using Engine;
using LanternBeat.Ads;
using LanternBeat.Characters;
using LanternBeat.Core;
using LanternBeat.Online;

namespace LanternBeat.Modes;

/// <summary>A singer in the list of those who can be tried out. Locked singers are unlocked by a rewarded ad.</summary>
public sealed class CharacterItemUI : Component
{
    public Image icon;
    public SceneObject iconLock;

    public int id { get; private set; }

    public CharacterData? data { get; private set; }

    private bool IsOpen => PlayerProgressStore.IsCharUnlocked(data!.characterID);

    public void SetInfo(int position, CharacterData character)
    {
        (id, data) = (position, character);
        icon.picture = character.characterIcon;
        iconLock.SetActive(!IsOpen);
    }

    public void OnClick()
    {
        if (IsOpen)
            ShowCharacterDetail();
        else
            UnlockCharacter();
    }

    public void ShowCharacterDetail() => CharacterDetailUI.ins?.Show(id, data!);

    /// <summary>Shows a rewarded ad, which unlocks the singer together with the first song.</summary>
    public void UnlockCharacter() => RewardFilm.Watch(this.IfHere(() =>
    {
        PlayerProgressStore.SetCharUnlock(data!.characterID, 1);
        if (data.songIds.Count > 0)
            PlayerProgressStore.SetCharacterTestSongUnlock(data.songIds[0], data.characterID, 1);
        iconLock.SetActive(false);
        ShowCharacterDetail();
    }));
}
