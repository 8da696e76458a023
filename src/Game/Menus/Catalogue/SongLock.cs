using LanternBeat.Content;
using LanternBeat.Core;

namespace LanternBeat.Menus;

/// <summary>What a song still needs before it may be played.</summary>
/// <param name="IsOpen">Nothing.</param>
/// <param name="Films">So many short films open it; 0 if they don't.</param>
/// <param name="Coins">So many coins open it; 0 if they don't.</param>
public readonly record struct SongLock(bool IsOpen, int Films, int Coins)
{
    public static readonly SongLock Open = new(true, 0, 0);

    /// <summary>In stories and events only the lock of the week counts.</summary>
    public static SongLock Of(Song song, GameMode mode)
    {
        int films = song.IsOnline ? song.costAds : GameConfig.NUMBER_ADS_TO_UNLOCK_SONG;
        bool isForFilms = song.unlockType is SongUnlockType.ALL or SongUnlockType.BY_ADS;
        if (song.songType == SongType.ADS || song.unlock || ModeInfo.Of(mode).Songs is SongSet.Story or SongSet.RisingStory or SongSet.Event
            || song.IsOnline && isForFilms && films == 0 || PlayerProgressStore.IsSongUnlocked(mode, song))
            return Open;
        return new(
            false,
            isForFilms ? Math.Max(1, films - PlayerProgressStore.GetAdsSongCount(mode, song.id)) : 0,
            GameConfig.IS_COIN_SYSTEM_ENABLED >= 1 && song.unlockType is SongUnlockType.ALL or SongUnlockType.BY_COIN ? song.GetNumCoinUnlock() : 0);
    }
}
