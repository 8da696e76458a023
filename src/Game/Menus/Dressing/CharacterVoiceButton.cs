/*
 * Shows one of two objects to match the voice flag of the resource last given to Enable, and flips
 * that flag in OnTogged.
 */
using Engine;
using LanternBeat.Characters;

namespace LanternBeat.Menus;

/// <summary>Switches a character's own voice on and off.</summary>
public sealed class CharacterVoiceButton : Component
{
    public SceneObject gEnable, gDisable;

    private CharacterResource? characterResource;

    public void Enable(CharacterResource resource)
    {
        characterResource = resource;
        gEnable.SetActive(resource.IsVoiceEnabled);
        gDisable.SetActive(!resource.IsVoiceEnabled);
    }

    public void OnTogged()
    {
        if (characterResource is not { } resource)
            return;
        resource.IsVoiceEnabled = !resource.IsVoiceEnabled;
        // Enable swaps the two objects to match.
        Enable(resource);
    }
}
