using Engine;
using LanternBeat.Ads;
using LanternBeat.Core;
using LanternBeat.Ui;

namespace LanternBeat.Progression;

/// <summary>
/// Shows the earned coins and items, and offers more coins for a rewarded ad. A light
/// runs over the possible rates; the button takes the one that it is on.
/// </summary>
public sealed class CoinRewardInfo : Component
{
    private const float SweepSeconds = 1.5f;

    /// <summary>Hidden if no coins were earned.</summary>
    public SceneObject groupCoins;
    public Text coinText;

    /// <summary>Shows by how much a singer's skill has multiplied the coins.</summary>
    public Text? skillText;
    public Text boostCoinText;
    public SceneObject boostCoinButton;

    /// <summary>The light, and the track on which it runs.</summary>
    public SceneObject boostCoinSlider;
    public SceneObject sliderWay;

    /// <summary>Contains the items and opens the draw that they pay for. Hidden if there are none.</summary>
    public SceneObject buttonGacha;

    /// <summary>Places for items other than coins, one for each kind.</summary>
    public List<SceneObject> listItemReward = [];
    public List<Image> listItemRewardIcon = [];
    public List<Text> listItemRewardNum = [];

    /// <summary>Invoked when the ad has brought more coins.</summary>
    public SceneEvent OnBoostCoinCallback = new();

    private int shownCoins;
    private float lastSliderValue;
    private float appliedRate = 1;
    private Tween? sweep;

    /// <summary>Coins that the ad has added.</summary>
    public int numCoinBoosted { get; private set; }

    public bool boosted { get; private set; }

    private static float[] Rates => GameConfig.LIST_COIN_BOOST_RATE_BY_ADS;

    private static bool IsBoostOffered => GameConfig.GET_MORE_COIN_BY_ADS_ENABLE >= 1 && Rates.Length > 0;

    /// <summary>The rate that the light is on.</summary>
    private float Rate => Rates[Math.Clamp((int)(lastSliderValue * Rates.Length), 0, Rates.Length - 1)];

    /// <param name="coins">Earned coins, which the player owns already.</param>
    /// <param name="multiplier">How much a singer's skill has multiplied the coins. It is included in them.</param>
    public void SetInfo(int coins, int multiplier)
    {
        shownCoins = (int)(coins * appliedRate);
        groupCoins.SetActive(coins > 0);
        coinText.CountTo(shownCoins);
        skillText?.SetActive(multiplier > 1);
        skillText?.Set($"x{multiplier}");
        boostCoinButton.SetActive(coins > 0 && !boosted && IsBoostOffered);
        if (boostCoinButton.IsActive)
            BeginSweep();
    }

    public void SetItemRewardInfo(IReadOnlyList<GachaItemData> items)
    {
        buttonGacha.SetActive(items.Count > 0);
        for (int i = 0; i < listItemReward.Count; i++)
        {
            listItemReward[i].SetActive(i < items.Count);
            if (i >= items.Count)
                continue;
            listItemRewardIcon[i].picture = items[i].itemMaster.icon;
            listItemRewardNum[i].Set($"x{items[i].num}");
        }
    }

    public void OnBoostCoin()
    {
        if (boosted || sweep is null)
            return;   // an ad is about to be shown
        sweep.Value.Stop();
        sweep = null;
        float rate = Rate;
        RewardFilm.Watch(() => Boost(rate), BeginSweep);
    }

    /// <summary>Moves the light along its track, from 0 to 1.</summary>
    public void Slide(float value)
    {
        lastSliderValue = value;
        boostCoinSlider.Shift = new((value - 0.5f) * sliderWay.Size.X, 0);
        boostCoinText.Set($"x{Rate:0.#}");
    }

    private void BeginSweep()
    {
        sweep?.Stop();
        sweep = this.Tween(SweepSeconds, Ease.InOutSine, static (me, t) => me.Slide(t)).Repeat(-1, backAndForth: true);
    }

    private void Boost(float rate)
    {
        numCoinBoosted = (int)((rate - 1) * shownCoins);
        (boosted, appliedRate) = (true, rate);
        PlayerProgressStore.AddCoin(numCoinBoosted);
        boostCoinButton.SetActive(false);
        coinText.CountTo(shownCoins + numCoinBoosted);
        AnalyticsLog.ReportEvent("Coin:GetMore:WatchAds");
        OnBoostCoinCallback.Invoke();
    }
}
