/*
 * Checks what the reward system hands out, by granting rewards through RewardSystem.ins and
 * reading coins, characters, songs and items back from PlayerProgressStore. Coins are compared
 * with the amount noted earlier in the same test, so that amount has to be read before the first
 * grant. The test of the ads goes through AdAccumulateRewardController instead, where an ad takes
 * two calls in a fixed order: OnWatchAd, then CountNumberTimeWatchAd.
 */
using Engine;
using LanternBeat.Content;
using LanternBeat.Core;
using LanternBeat.Menus;
using Xunit;

namespace LanternBeat.Progression;

public sealed class RewardTests : Player
{
    /// <summary>
    /// Larger than the stock of any kind that is asked for, so one grant empties the kind and the
    /// next finds nothing left.
    /// </summary>
    private const int OfEachKind = 99;

    [Theory]
    [InlineData(1, true)]
    [InlineData(0, false)]
    [InlineData(-1, false)]
    public void AWeekPaysWhileTheOperatorWantsCoins(int hasCoins, bool pays)
    {
        GameConfig.IS_COIN_SYSTEM_ENABLED = hasCoins;

        Assert.Equal(pays, LevelController.ins.GetCoinBonusWhenClearWeek() > 0);
    }

    [Fact]
    public void WhoHasEverythingGetsCoinsInstead()
    {
        int coins = PlayerProgressStore.GetCoin();
        // The comparison goes by the order of the enum, so a type declared after
        // UNLOCK_CHARACTER_PLAYER joins by itself unless it is excluded here.
        RewardType[] unlocks = [.. Enum.GetValues<RewardType>().Where(t => t is >= RewardType.UNLOCK_CHARACTER_PLAYER and not (RewardType.UNLOCK_CHARACTER_COMPANION or RewardType.GET_COIN or RewardType.GET_ITEM))];
        var found = unlocks.ToDictionary(t => t, t => RewardSystem.ins.Grant(new RewardData("x", t, OfEachKind)));
        Assert.All(found, f => Assert.All(f.Value, r => Assert.Equal(f.Key, r.rewardType)));
        // Asking for 99 where fewer are left pays no coins for the difference.
        Assert.Equal(coins, PlayerProgressStore.GetCoin());

        foreach (var type in unlocks)
            Assert.Equal(RewardType.GET_COIN, Assert.Single(RewardSystem.ins.Grant(new RewardData("x", type, 1))).rewardType);

        // An event gives its prize every week, and the player may already have it.
        var wisp = new RewardData("x", RewardType.UNLOCK_CHARACTER_COMPANION, 1) { specialRewardId = "wisp" };
        // The left grant runs first and unlocks the companion; the right one finds it taken and
        // pays coins.
        Assert.Equal([RewardType.UNLOCK_CHARACTER_COMPANION, RewardType.GET_COIN], RewardSystem.ins.Grant(wisp).Concat(RewardSystem.ins.Grant(wisp)).Select(r => r.rewardType));

        // One consolation for each emptied kind, and one for the second wisp.
        Assert.Equal(coins + (unlocks.Length + 1) * RewardSystem.ConsolationCoins, PlayerProgressStore.GetCoin());
    }

    [Fact]
    public void ANameMeansThatThingAndNoOther()
    {
        var dragon = Assert.Single(RewardSystem.ins.Grant(new RewardData("x", RewardType.UNLOCK_CHARACTER_OP, 1) { specialRewardId = "dragon" }));
        RewardSystem.ins.Grant(new RewardData("x", RewardType.GET_ITEM, 7) { specialRewardId = "wheel-token" });
        RewardSystem.ins.Grant(new RewardData("x", RewardType.UNLOCK_SONG_FREE_PLAY, 1));

        Assert.Equal(("The Old Dragon", "Opponent"), (dragon.amountText, dragon.description));
        Assert.True(PlayerProgressStore.IsCharacterUnlocked("OP-", "dragon"));
        Assert.False(PlayerProgressStore.IsCharacterUnlocked("OP-", "frog"));
        Assert.Equal(7, PlayerProgressStore.GetGachaItemCount("wheel-token"));
        Assert.False(RewardSystem.ins.IsAnnouncing);
    }

    /// <summary>The lists of music and stages have neither the lesson nor the songs of a running event.</summary>
    [Fact]
    public void OnlySongsThatPlayersCanChooseAreDrawn()
    {
        // Draws until nothing is left, so a song that is still locked was excluded and not just
        // unlucky.
        RewardSystem.ins.Grant(new RewardData("x", RewardType.UNLOCK_MUSIC_SONG, OfEachKind));

        Assert.True(Has("goldfish"));
        Assert.False(Has(Song.TutorialId) || Has("paper-boat_goldfish"));

        static bool Has(string song) => PlayerProgressStore.IsCharacterUnlocked("SONG-", song);
    }

    /// <summary>Every fifth ad brings a reward, at most seven times a day. On any other day, counting starts again.</summary>
    [Fact]
    public void FilmsAddUpToRewards()
    {
        Today("2026-12-30 23:50");
        var films = AdAccumulateRewardController.Instance;
        int coins = PlayerProgressStore.GetCoin(), shown = 0;
        void Watch()
        {
            bool isOver = false;
            films.OnWatchAd(() => isOver = true);
            Assert.True(isOver || Scenes.Permanent.Find<AdAccumulateRewardPopup>() is { });
            while (!isOver)
            {
                Scene.Run(0.5f);
                Scenes.Permanent.Find<AdAccumulateRewardPopup>()!.Hide();
            }

            // The ad is counted after OnWatchAd has let the player go on, so a reward earned by
            // the fifth ad is only given when the sixth begins.
            films.CountNumberTimeWatchAd();
            shown++;
        }

        while (PlayerProgressStore.GetNumberTimeReceiveAdAccumulateReward() < 7)
            Watch();
        // The seventh reward is due after 35 ads and is received at the start of the 36th.
        Assert.Equal(7 * 5 + 1, shown);
        Assert.Equal(coins + 20 + 30 + 40 + 60, PlayerProgressStore.GetCoin());
        // Ten more ads would be enough for two rewards, but the limit of the day is reached.
        for (int i = 0; i < 10; i++)
            Watch();
        Assert.Equal(coins + 150, PlayerProgressStore.GetCoin());

        Today("2026-12-29 12:00");   // a clock that ran ahead was set right
        // Five ads fill the new count and the sixth collects the first reward again, which is 20
        // coins.
        for (int i = 0; i < 6; i++)
            Watch();
        Assert.Equal(coins + 170, PlayerProgressStore.GetCoin());

        GameConfig.NUM_AD_ACCUMULATE_PER_REWARD = -1;   // the operator wants no such rewards
        bool goesOn = false;
        films.OnWatchAd(() => goesOn = true);
        films.CountNumberTimeWatchAd();
        Assert.True(goesOn);
    }
}
