using LanternBeat.Gameplay;
using LanternBeat.Ui;

namespace LanternBeat.Modes;

/// <summary>The song's own singer isn't there, so it isn't named.</summary>
public sealed class CharacterTestGameUI : GameUI
{
    protected override string InfoFormat => TextTranslator.Translate("{4} | Speed:x{5:0.#} | Rating:{7}");
}
