namespace LanternBeat.Menus;

/// <summary>
/// Screens inside mode select. Their templates have these names, and so does the remembered screen. Banners name them by number, so add new ones at the end.
/// </summary>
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
    character,
    PlinkrowFreePlay,
    FreePlayShottingGame,
}
