/*
 * Tests what PlayerProgressStore keeps of a player: coins, unlocked songs, ads watched, high
 * scores and dates, and the short list of songs unlocked last in GameStatic. Several tests write a
 * value under an older key straight into Preferences and expect the store to respect it next to
 * the current key. FreshStores gives each case an empty player and restores the GameConfig values
 * that cases change.
 */
using System.Globalization;
using Engine;
using LanternBeat.Content;
using LanternBeat.Gameplay;
using Xunit;

namespace LanternBeat.Core;

public sealed class PlayerProgressStoreTests : FreshStores
{
    [Fact]
    public void CoinsNeverOverflowOrFallBelowZero()
    {
        Assert.Equal(100, PlayerProgressStore.GetCoin());
        Assert.False(PlayerProgressStore.TrySpendCoin(101));
        Assert.False(PlayerProgressStore.TrySpendCoin(-5));
        // Succeeds only if the two refused attempts above took nothing from the 100 coins a new
        // player has.
        Assert.True(PlayerProgressStore.TrySpendCoin(100));
        Assert.Equal(0, PlayerProgressStore.GetCoin());

        PlayerProgressStore.SubtractCoin(5);
        Assert.Equal(0, PlayerProgressStore.GetCoin());
        PlayerProgressStore.AddCoin(int.MaxValue);
        // A plain int addition would wrap to a negative number here; the balance stays at its
        // maximum instead.
        PlayerProgressStore.AddCoin(10);
        Assert.Equal(int.MaxValue, PlayerProgressStore.GetCoin());
    }

    [Fact]
    public void BestSongsOfOthersDontFillTheFile()
    {
        for (int i = 0; i < 50; i++)
            PlayerProgressStore.SetListSongPPCached($"{i}", "songs");

        Assert.Equal("songs", PlayerProgressStore.GetListSongPPCached("49"));
        // Fifty players were cached, but the number of keys has to stay small, so entries can't
        // each keep a key of their own.
        Assert.InRange(Preferences.Keys.Count, 1, 20);
    }

    // Keys that older versions have written.
    [Theory]
    [InlineData(GameMode.FreePlay, "s")]
    [InlineData(GameMode.PlinkrowFreePlay, "-2dornels")]
    [InlineData(GameMode.FreePlayShottingGame, "shotting-s")]
    [InlineData(GameMode.CharacterTest, "ctest--s")]
    [InlineData(GameMode.StoryModeNoteUp, "s")]
    [InlineData(GameMode.TwoDornel, "s-2dornel")]
    public void OlderUnlocksStillCount(GameMode mode, string oldKey)
    {
        GameConfig.NUMBER_ADS_TO_UNLOCK_SONG = 2;
        Assert.False(PlayerProgressStore.IsSongUnlocked(mode, "s"));

        Preferences.SetInt($"unlock_song_{oldKey}", 1);
        Preferences.SetInt($"ads_song_{oldKey}", 3);
        // The older key says 3 and the current one 2; the higher count is the one read below.
        PlayerProgressStore.SetAdsSongCount(mode, "s", 2);

        Assert.True(PlayerProgressStore.IsSongUnlocked(mode, "s"));
        Assert.Equal(3, PlayerProgressStore.GetAdsSongCount(mode, "s"));
    }

    [Theory]
    [InlineData(GameMode.FreePlay, "s")]
    [InlineData(GameMode.PlinkrowFreePlay, "-2dornels")]
    [InlineData(GameMode.TwoDornel, "-2dornels")]
    [InlineData(GameMode.CharacterTest, "ctest-s")]
    [InlineData(GameMode.StoryModeNoteUp, "note-ups")]
    public void OnlyAHigherScoreCountsAlsoAgainstOlderOnes(GameMode mode, string oldKey)
    {
        Preferences.SetInt($"high_score_{oldKey}", 900);

        // Matching the older score isn't enough. 901 beats it and is written under the current
        // key, which names the mode.
        Assert.False(PlayerProgressStore.TrySetHighScore(mode, "s", 900));
        Assert.Equal(900, PlayerProgressStore.GetHighScore(mode, "s"));
        Assert.True(PlayerProgressStore.TrySetHighScore(mode, "s", 901));
        Assert.Equal((901, 901), (PlayerProgressStore.GetHighScore(mode, "s"), Preferences.GetInt($"high_score_{mode}_s")));
    }

    [Theory]
    [InlineData(SongUnlockType.ALL, 0, true)]
    [InlineData(SongUnlockType.BY_ADS, 0, true)]
    [InlineData(SongUnlockType.BY_ADS, 1, false)]
    [InlineData(SongUnlockType.BY_COIN, 0, false)]
    [InlineData(SongUnlockType.BY_EVENT, 0, false)]
    public void SongsThatCostNothingAreOpen(SongUnlockType type, int ads, bool expected)
    {
        GameConfig.NUMBER_ADS_TO_UNLOCK_SONG = ads;
        var song = new Song { id = "s", unlockType = type };

        // No ads needed means open, but a song for coins or an event stays locked until it is
        // unlocked explicitly, whatever the number of ads.
        Assert.Equal(expected, PlayerProgressStore.IsSongUnlocked(GameMode.FreePlay, song));
        PlayerProgressStore.SetSongUnlock(GameMode.FreePlay, "s", 1);
        Assert.True(PlayerProgressStore.IsSongUnlocked(GameMode.FreePlay, song));
    }

    [Theory]
    [InlineData("th-TH")]   // counts its years from another one
    [InlineData("de-DE")]
    [InlineData("ar-SA")]
    public void DatesOutliveAChangeOfLanguage(string language)
    {
        var day = new DateTime(2026, 3, 14, 9, 26, 53);
        PlayerProgressStore.SetLastTimeLogin(day);
        PlayerProgressStore.SetLastTimeOutGame(day);
        // Text that can't be read as a date has to give DateTime.MinValue instead of an exception.
        Preferences.SetString("lastTimeGetMoreCoin", "14. März");

        var before = CultureInfo.CurrentCulture;
        // The dates were written under the previous culture and are read under this one, so the
        // stored form must not depend on either.
        CultureInfo.CurrentCulture = new(language);
        var read = (PlayerProgressStore.GetLastTimeLogin(), PlayerProgressStore.GetLastTimeOutGame(), PlayerProgressStore.GetLastTimeGetMoreCoin());
        PlayerProgressStore.SetLastTimeLogin(day);
        CultureInfo.CurrentCulture = before;

        // The login is stored to the minute, so its 53 seconds are lost; the time of leaving keeps
        // them.
        Assert.Equal((day.AddSeconds(-53), day, DateTime.MinValue), read);
        Assert.Equal("03/14/2026 09:26", Preferences.GetString("last-time-login"));
    }

    [Fact]
    public void TheOldestUnlockedSongLeavesAFullList()
    {
        foreach (string song in new[] { "a", "b", "c", "c" })
            GameStatic.setLastSongsUnlock(song);

        // The list holds two entries, so "a" and "b" have dropped out. A repeated song isn't
        // merged and takes both places.
        Assert.Equal(["c", "c"], GameStatic.getListLastSongsUnlock());
    }
}
