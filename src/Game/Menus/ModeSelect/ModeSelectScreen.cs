namespace LanternBeat.Menus;

/// <summary>Screens inside mode select. Their templates have these names, and so does the remembered screen.</summary>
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
