/*
 * Checks the lottery at three depths: many random draws against the weights, one given roll
 * against a small wheel built here, and the popup that takes tokens and pays the prize. The popup
 * tests call DrawGacha in pairs, where the first call draws and pays and the second only skips the
 * animation. Scene.Run passes the time between them.
 */
using Engine;
using LanternBeat.Content;
using LanternBeat.Core;
using Xunit;

namespace LanternBeat.Progression;

public sealed class LuckyDrawTests : Player
{
    private static GachaMaster Wheel => GachaMasterCollection.Current.OpenGachas[0];

    [Fact]
    public void AHundredThousandDrawsFollowTheWeights()
    {
        // The share of each prize is compared with weight / 100, so the weights of the wheel have
        // to add up to 100. A prize that is never drawn has no entry in count and fails at the
        // lookup.
        const int Draws = 100_000;
        var (dice, wheel) = (new GachaDraw(), Wheel);
        var count = Enumerable.Range(0, Draws).CountBy(_ => dice.Draw(wheel).id).ToDictionary();

        // Four deviations of a fair draw.
        Assert.All(wheel.listRewards, r => Assert.Equal(r.weight / 100, count[r.reward.id] / (double)Draws, 0.0055));
    }

    [Theory]
    [InlineData(0, "b")]      // a prize without a chance isn't drawn, not even with the lowest roll
    [InlineData(25, "b")]
    [InlineData(25.1f, "c")]
    [InlineData(100.01f, "d")]
    public void ARollBelongsToOnePrize(float roll, string prize)
    {
        // The weights add up to 4 and a roll counts in percent of that, so b reaches up to and
        // including 25, c up to 50 and d to the end. A roll of 100.01 lies past the sum and must
        // still fall to d, not to e, which has no chance.
        var draw = new GachaMaster { listRewards = [Prize("a", 0), Prize("b", 1), Prize("c", 1), Prize("d", 2), Prize("e", 0)] };

        Assert.Equal(prize, GachaDraw.PickAt(draw, roll).reward.id);
    }

    [Fact]
    public void APrizeIsOwnedAsSoonAsItIsPaid()
    {
        // Enough for two draws. The third round has to leave coins and tokens as they are.
        PlayerProgressStore.SetGachaItemCount("wheel-token", 120);
        var popup = Scene.Add("Progression/GachaPopup").Need<GachaPopup>();
        popup.Open(Wheel);
        Scene.Step();

        for (int i = 0; i < 3; i++)
        {
            int before = Worth();
            popup.DrawGacha();   // the program may end here
            // No frame has passed since the call, so DrawGacha itself must have paid, before any
            // animation.
            Assert.Equal(i < 2, Worth() != before);
            Scene.Run(0.5f);
            popup.DrawGacha();   // skips ahead, and pays nothing
            Scene.Run(0.5f);
        }

        Assert.InRange(PlayerProgressStore.GetGachaItemCount("wheel-token"), 20, 45);
        Assert.True(RewardSystem.ins.IsAnnouncing);
    }

    /// <summary>Most prizes are coins. The light stops at the prize, and what earlier draws have brought isn't told again.</summary>
    [Fact]
    public void EachDrawAnnouncesItsOwnPrize()
    {
        PlayerProgressStore.SetGachaItemCount("wheel-token", 400);
        var popup = Scene.Add("Progression/GachaPopup").Need<GachaPopup>();
        popup.Open(Wheel);
        for (int i = 0; i < 8; i++)
        {
            int before = PlayerProgressStore.GetCoin();
            popup.DrawGacha();
            Scene.Run(0.5f);
            popup.DrawGacha();   // skips ahead
            Scene.Run(0.5f);

            int coins = PlayerProgressStore.GetCoin() - before;
            var told = RewardSystem.ins.GetRewardReceivedPopup();
            string prize = popup.listRewardUI.Single(static cell => cell.selected.Alpha == 1).rewardId;
            // A gain of 20 coins needs the lit cell to be coins-20. Without coins the lit prize is
            // compared with itself, and only the popup and its zero coins are checked.
            Assert.Equal((true, coins, coins > 0 ? $"coins-{coins}" : prize), (told.IsShown, told.CoinsToFly, prize));
            told.Hide();
            Assert.False(RewardSystem.ins.IsAnnouncing);
        }
    }

    private static GachaRewardMaster Prize(string id, float weight) => new() { weight = weight, reward = new(id, RewardType.GET_COIN, 1) };

    /// <summary>Changes with whatever is won.</summary>
    private static int Worth() => PlayerProgressStore.GetCoin() * 1000 + PlayerProgressStore.GetGachaItemCount("wheel-token");
}
