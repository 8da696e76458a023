using LanternBeat.Gameplay;
using LanternBeat.Ui;

namespace LanternBeat.Modes;

/// <summary>HUD of a sound check. It doesn't name the song's own singer, since somebody else sings.</summary>
public sealed class CharacterTestGameUI : GameUI
{
    protected override string InfoFormat => TextTranslator.Translate("Speed:x{5:0.#} | Rating:{7}");
}
