/*
 * Keeps the coin balance in preferences, where AddCoin and SubtractCoin read it, clamp the sum and
 * write it back.
 */
using Engine;

namespace LanternBeat.Core;

public static partial class PlayerProgressStore
{
    private const string CoinKey = "PlayerCoin";

    public static int GetCoin() => Preferences.GetInt(CoinKey, GameConfig.DEFAULT_PLAYER_COIN);

    public static void SetCoin(int coins) => Preferences.SetInt(CoinKey, Math.Max(coins, 0));

    public static void AddCoin(int amount) => ChangeCoin(amount);

    /// <summary>
    /// Widened before negating, because the negative of int.MinValue doesn't fit an int.
    /// </summary>
    public static void SubtractCoin(int amount) => ChangeCoin(-(long)amount);

    /// <summary>Spends coins and returns true. If there are too few, returns false and changes nothing.</summary>
    public static bool TrySpendCoin(int price)
    {
        // A negative price would add coins when subtracted.
        if (price < 0 || GetCoin() < price)
            return false;
        SubtractCoin(price);
        return true;
    }

    /// <summary>
    /// The sum is a long, so int.MaxValue + 1 stays at int.MaxValue instead of wrapping, and 50 -
    /// 80 gives 0.
    /// </summary>
    private static void ChangeCoin(long amount) => SetCoin((int)Math.Clamp(GetCoin() + amount, 0, int.MaxValue));
}
