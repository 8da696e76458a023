using Engine;
using LanternBeat.Characters;
using LanternBeat.Core;
using LanternBeat.Menus;

namespace LanternBeat.Modes;

/// <summary>The list of characters that can be tried out. Some are open from the start.</summary>
public sealed class ListCharacterController : Component
{
    public CharacterConfig characterConfig;

    /// <summary>The template of a row.</summary>
    public CharacterItemUI itemPrefab;

    public SceneObject container;

    private bool isListLoaded;

    /// <summary>Fills the list the first time.</summary>
    public void LoadListCharacter()
    {
        if (isListLoaded)
            return;
        isListLoaded = true;
        UnlockCharacterDefault();
        for (int i = 0; i < characterConfig.characterData.Count; i++)
            itemPrefab.Object.Clone(container).Need<CharacterItemUI>().SetInfo(i, characterConfig.characterData[i]);
    }

    /// <summary>Where players make one themselves.</summary>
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
