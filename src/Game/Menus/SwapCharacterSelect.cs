using Engine;
using LanternBeat.Content;

namespace LanternBeat.Menus;

/// <summary>Lets the player sing the opponent's part.</summary>
public sealed class SwapCharacterSelect : Component
{
    /// <summary>The tutorial and the first song of the story.</summary>
    public static readonly List<string> defaultUnlockSongIds = [Song.TutorialId, "puddle-frog"];
}
