using Engine;
using LanternBeat.Characters;
using LanternBeat.Core;
using LanternBeat.Menus;

namespace LanternBeat.Modes;

/// <summary>The list of singers who can be tried out. Some of them are unlocked from the start.</summary>
public sealed class ListCharacterController : Component
{
    public CharacterConfig characterConfig;

    /// <summary>Template of a row.</summary>
    public CharacterItemUI itemPrefab;

    public SceneObject container;

    private bool isListLoaded;

    /// <summary>Fills the list when it is shown for the first time.</summary>
    public void LoadListCharacter()
    {
        if (isListLoaded)
            return;
        isListLoaded = true;
        UnlockCharacterDefault();
        for (int i = 0; i < characterConfig.characterData.Count; i++)
            itemPrefab.Object.Clone(container).Need<CharacterItemUI>().SetInfo(i, characterConfig.characterData[i]);
    }

    /// <summary>Opens the screen on which players make a singer of their own.</summary>
    public void OpenBuilder() => ModeSelectController.ins?.OpenSubScreen("CharacterBuilder");

    public void UnlockCharacterDefault()
    {
        foreach (string id in GameConfig.UNLOCK_CHARACTER_ID_DEFAULT.Split(','))
        {
            if (characterConfig.characterData.Find(c => c.characterID == id) is not { } character)
                continue;
            PlayerProgressStore.SetCharUnlock(id, 1);
            if (character.songIds.Count > 0)
                PlayerProgressStore.SetCharacterTestSongUnlock(character.songIds[0], id, 1);
        }
    }

    protected override void OnEnable() => LoadListCharacter();
}
