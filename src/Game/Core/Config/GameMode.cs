using System.ComponentModel;

namespace LanternBeat.Core;

/// <summary>Ways to play. The names are part of stored keys: renaming one loses the progress made in it. Players read the descriptions.</summary>
public enum GameMode
{
    [Description("Free Play")] FreePlay = 0,
    [Description("Story")] StoryMode = 1,
    [Description("Events")] EventMode = 2,
    [Description("Challenge Road")] Challenge = 3,
    [Description("Lantern Hop")] PlinkrowFreePlay = 4,
    [Description("Sparkler Range")] FreePlayShottingGame = 5,
    [Description("Sound Check")] CharacterTest = 6,
    [Description("Rising Notes")] FreePlayNoteUp = 7,
    [Description("Rising Notes")] StoryModeNoteUp = 8,
    [Description("Duel")] TwoDornel = 9,
    [Description("Snack Stall")] Food = 10,
    [Description("Sound Check")] CharacterTestV2 = 11,
    [Description("Wide Stage")] FreePlayLandscape = 12,
    [Description("Rising Notes")] FreePlayNoteUpLandscape = 13,
    [Description("Practice")] PracticeFreePlay = 14,
}
