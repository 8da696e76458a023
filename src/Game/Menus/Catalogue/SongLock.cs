using LanternBeat.Content;
using LanternBeat.Core;

namespace LanternBeat.Menus;

/// <summary>What the player still has to do before a song can be played.</summary>
/// <param name="IsOpen">Whether the song can be played now.</param>
/// <param name="Films">How many films (short ads) unlock it; 0 if films don't.</param>
/// <param name="Coins">How many coins unlock it; 0 if coins don't.</param>
public readonly record struct SongLock(bool IsOpen, int Films, int Coins)
{
    public static readonly SongLock Open = new(true, 0, 0);

    /// <summary>Returns the lock of a song. In stories and events only whole weeks are locked, so their songs are always open.</summary>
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
