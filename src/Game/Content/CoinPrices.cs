using LanternBeat.Core;

namespace LanternBeat.Content;

/// <summary>Decides how songs are unlocked: every few songs one costs coins, each more than the last, and ads unlock the others.</summary>
internal static class CoinPrices
{
    private const int NoCap = 99_999_999;

    public static void Set(List<Song> songs)
    {
        // The same songs may have been priced under other settings. Without coins, nothing could unlock those that still cost some.
        foreach (var song in songs.Where(static s => s.NumCoinUnlockRuntime > 0))
            (song.unlockType, song.NumCoinUnlockRuntime) = (SongUnlockType.BY_ADS, 0);

        int step = GameConfig.NUM_SONG_BEFORE_SONG_MUST_UNLOCK_BY_COIN;
        if (GameConfig.IS_COIN_SYSTEM_ENABLED <= 0 || step <= 0)
            return;

        int cap = GameConfig.MAX_COIN_NEED_TO_UNLOCK_SONG < 1 ? NoCap : GameConfig.MAX_COIN_NEED_TO_UNLOCK_SONG;
        for (int i = 1; i < songs.Count; i++)
        {
            bool costsCoins = i % step == 0;
            long price = GameConfig.NUM_COIN_UNLOCK_EACH_SONG + (long)GameConfig.NUM_COIN_INCREASE_FOR_EACH_SONG_NEED_UNLOCK * (i - step) / step;
            songs[i].unlockType = costsCoins ? SongUnlockType.BY_COIN : SongUnlockType.BY_ADS;
            songs[i].NumCoinUnlockRuntime = costsCoins ? (int)Math.Min(price, cap) : -1;
        }
    }
}
