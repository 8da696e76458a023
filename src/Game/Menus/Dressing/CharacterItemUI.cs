using Engine;
using LanternBeat.Characters;

namespace LanternBeat.Menus;

/// <summary>A character that can be tried out.</summary>
public class CharacterItemUI : Component
{
    public int id { get; private set; }

    public CharacterData? data { get; private set; }

    public virtual void SetInfo(int position, CharacterData character) => (id, data) = (position, character);
}
