/*
 * Each locker here supplies only the story week that opens its mode and the text for a locked
 * button. ModeLocker does the rest: it compares the week with the player's progress, greys the
 * button and shows the text as a warning.
 */
using LanternBeat.Progression;
using LanternBeat.Ui;

namespace LanternBeat.Menus;

public sealed class ChallengeModeLocker : ModeLocker
{
    /// <summary>
    /// With week 3 here, the mode is locked while week 3 is the furthest unlocked and not
    /// completed; once week 4 is unlocked, it is open.
    /// </summary>
    public override int requiredWeek => WeekFilter.ChallengeWeekFilter.week;

    /// <summary>
    /// Keep "{0}" in the text: ShowLockedWarning puts the week's name there after translation.
    /// </summary>
    protected override string Explanation => TextTranslator.Translate(
        "Clear {0} in STORY MODE to unlock.\n----------------\n<color=#1AA200>Hard mode with multi target, dare you to play.</color>");
}

public sealed class CharacterTestModeLocker : ModeLocker
{
    public override int requiredWeek => WeekFilter.CharacterTestWeekFilter.week;

    protected override string Explanation => TextTranslator.Translate(
        "Clear {0} in STORY MODE to unlock.\n----------------\n<color=#1AA200>Play test your character</color>");
}

public sealed class NodeUpModeLocker : ModeLocker
{
    public override int requiredWeek => WeekFilter.NoteUpWeekFilter.week;

    protected override string Explanation => TextTranslator.Translate(
        "Clear {0} in STORY MODE to unlock.\n----------------\n<color=#1AA200>Notes move from bottom to top.</color>");
}

public sealed class ShottingGameModeLocker : ModeLocker
{
    public override int requiredWeek => WeekFilter.ShootingWeekFilter.week;

    protected override string Explanation => TextTranslator.Translate(
        "Clear {0} in STORY MODE to unlock.\n----------------\n<color=#1AA200>Hold and drag the Gun follow the rhythm (music)</color>");
}

public sealed class PlinkrowModeLocker : ModeLocker
{
    public override int requiredWeek => WeekFilter.PlinkrowWeekFilter.week;

    protected override string Explanation => TextTranslator.Translate(
        "Clear {0} in STORY MODE to unlock.\n----------------\n<color=#1AA200>Hop the ball follow the music.</color>");
}

public sealed class TwoDornelModeLocker : ModeLocker
{
    /// <summary>
    /// If the catalogue has no week of this number, the warning names it by an ordinal instead,
    /// counted from at least 1.
    /// </summary>
    public override int requiredWeek => WeekFilter.TwoDornelWeekFilter.week;

    protected override string Explanation => TextTranslator.Translate(
        "Clear {0} in STORY MODE to unlock.\n----------------\n<color=#1AA200>2 Player vs offline in single screen.</color>");
}
