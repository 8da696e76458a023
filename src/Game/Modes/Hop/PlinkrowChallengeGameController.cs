using LanternBeat.Core;
using LanternBeat.Gameplay;
using LanternBeat.Menus;

namespace Plinkrow;

/// <summary>Plays a challenge of Lantern Hop.</summary>
public sealed class PlinkrowChallengeGameController : PlinkrowGameController
{
    public PlinkrowChallengeGameController() => challenge = new(this);

    /// <summary>Returns the coins for a win. Songs that set no bonus of their own give the same for all difficulties.</summary>
    public override int GetCoinBonus(PlayOutcome outcome)
    {
        int bonus = challenge!.GetCoinBonus(outcome);
        bool isNamed = LevelController.ins.GetCurrentSong().GetCoinBonus(PlaySetup.Current.Difficulty) != -1;
        return bonus == 0 || isNamed ? bonus : GameConfig.NUM_COIN_BONUS_EACH_SONG_CHALLENGE;
    }
}
