using LanternBeat.Core;
using LanternBeat.Ui;

namespace LanternBeat.Menus;

public sealed class ChallengeModeLocker : ModeLocker
{
    protected override int ConfiguredWeek => GameConfig.CHALLENGE_UNLOCK_WEEK;

    protected override string Explanation => TextTranslator.Translate(
        "Clear {0} in STORY MODE to unlock.\n----------------\n<color=#1AA200>Hard mode with multi target, dare you to play.</color>");
}

public sealed class CharacterTestModeLocker : ModeLocker
{
    protected override int ConfiguredWeek => GameConfig.CHARACTER_TEST_MODE_UNLOCK_WEEK;

    protected override string Explanation => TextTranslator.Translate(
        "Clear {0} in STORY MODE to unlock.\n----------------\n<color=#1AA200>Play test your character</color>");
}

public sealed class NodeUpModeLocker : ModeLocker
{
    protected override int ConfiguredWeek => GameConfig.NODE_UP_MODE_UNLOCK_WEEk;

    protected override string Explanation => TextTranslator.Translate(
        "Clear {0} in STORY MODE to unlock.\n----------------\n<color=#1AA200>Notes move from bottom to top.</color>");
}

public sealed class ShottingGameModeLocker : ModeLocker
{
    protected override int ConfiguredWeek => GameConfig.SHOTTING_GAME_MODE_UNLOCK_WEEK;

    protected override string Explanation => TextTranslator.Translate(
        "Clear {0} in STORY MODE to unlock.\n----------------\n<color=#1AA200>Hold and drag the Gun follow the rhythm (music)</color>");
}

public sealed class PlinkrowModeLocker : ModeLocker
{
    protected override int ConfiguredWeek => GameConfig.PLINKROW_MODE_UNLOCK_WEEK;

    protected override string Explanation => TextTranslator.Translate(
        "Clear {0} in STORY MODE to unlock.\n----------------\n<color=#1AA200>Hop the ball follow the music.</color>");
}

public sealed class TwoDornelModeLocker : ModeLocker
{
    protected override int ConfiguredWeek => GameConfig.TWO_DORNEL_MODE_UNLOCK_WEEK;

    protected override string Explanation => TextTranslator.Translate(
        "Clear {0} in STORY MODE to unlock.\n----------------\n<color=#1AA200>2 Player vs offline in single screen.</color>");
}
