using Engine;

namespace LanternBeat.Menus;

/// <summary>Where the player chooses a character. Until that screen is there, play goes on with the one in use.</summary>
public class CharacterSelect : Component
{
    /// <param name="onNext">Called when the player goes on.</param>
    public virtual void Open(Action onNext) => onNext();
}
