namespace LanternBeat.Menus;

/// <summary>What opens inside mode select. The names are those of its templates and of what is remembered.</summary>
public enum ModeSelectScreen
{
    StoryMode,
    FreePlay,
    FreePlayLandscape,
    TwoDornel,
    CharacterTest,
    StoryModeNoteUp,
    Challenge,
    PracticeFreePlay,
    PlinkrowFreePlay,
    FreePlayShottingGame,
    character,
}
