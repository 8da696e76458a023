/*
 * Holds what one entry of the list displays. Show fills it from a resource, while UpdateStatus
 * receives the state that CharacterSelect.UpdateStateCell works out, so the cell decides nothing
 * itself.
 */
using Engine;
using LanternBeat.Characters;
using LanternBeat.Ui;

namespace LanternBeat.Menus;

/// <summary>One of the things that can be chosen.</summary>
public class CharacterSelectCell : ListCell
{
    public Image? image;
    public SceneObject? gLock, gSelect, gInUse;

    /// <summary>
    /// Starts as the empty resource, so that it can be read before Show without a null check.
    /// </summary>
    public CharacterResource CharacterResource { get; private set; } = EmptyCharacterResource.Default;

    /// <summary>Its id.</summary>
    public string characterModel { get; private set; } = "";

    public string characterName { get; private set; } = "";

    /// <summary>In the player's language.</summary>
    public string characterDescription { get; private set; } = "";

    public bool isLock { get; private set; }
    public bool isSelect { get; private set; }
    public bool isInUse { get; private set; }

    /// <summary>
    /// Leaves the status alone: the flags and markers keep their earlier state until UpdateStatus
    /// is called.
    /// </summary>
    public void Show(CharacterResource resource)
    {
        CharacterResource = resource;
        (characterModel, characterName) = (resource.Id, resource.name);
        // An empty description stays empty and never reaches the translator.
        characterDescription = resource.description.Length == 0 ? "" : TextTranslator.Translate(resource.description);
        if (image is not null)
            (image.picture, image.keepAspect) = (resource.Icon, true);
    }

    public void UpdateStatus(bool locked, bool selected, bool inUse)
    {
        (isLock, isSelect, isInUse) = (locked, selected, inUse);
        gLock?.SetActive(locked);
        gSelect?.SetActive(selected);
        gInUse?.SetActive(inUse);
    }
}
