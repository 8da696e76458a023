using LanternBeat.Core;
using LanternBeat.Gameplay;
using LanternBeat.Menus;

namespace Plinkrow;

/// <summary>A challenge on the canal.</summary>
public sealed class PlinkrowChallengeGameController : PlinkrowGameController
{
    public PlinkrowChallengeGameController() => challenge = new(this);

    /// <summary>Where a song names no bonus it is the same for all difficulties.</summary>
    public override int GetCoinBonus(PlayOutcome outcome)
    {
        int bonus = challenge!.GetCoinBonus(outcome);
        bool isNamed = LevelController.ins.GetCurrentSong().GetCoinBonus(LevelController.ins.gameDifficultMode) != -1;
        return bonus == 0 || isNamed ? bonus : GameConfig.NUM_COIN_BONUS_EACH_SONG_CHALLENGE;
    }
}
