/*
 * Keeps the boosts in static fields, which hold until code changes them or calls Reset.
 */
using LanternBeat.Core;

namespace LanternBeat.Gameplay;

/// <summary>Boosts that were bought for this play.</summary>
public static class GameSessionFlags
{
    public static bool Health, SpeedDown, SpeedUp, GhostTap, LuckyStar;

    /// <summary>
    /// The factors multiply, so both boosts can act together; with neither the result is 1.
    /// </summary>
    public static float GetSpeedRate() =>
        (SpeedDown ? GameConfig.BOOST_SPEED_DOWN_RATE : 1) * (SpeedUp ? GameConfig.BOOST_SPEED_UP_RATE : 1);

    public static float GetHealthRate() => Health ? GameConfig.BOOST_HEALTH_RATE : 1;

    public static void Reset() => Health = SpeedDown = SpeedUp = GhostTap = LuckyStar = false;
}
