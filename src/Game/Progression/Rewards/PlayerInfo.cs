using Engine;
using LanternBeat.Ads;
using LanternBeat.Core;
using LanternBeat.Ui;

namespace LanternBeat.Progression;

/// <summary>Shows the player's coins, and offers a few more each day for watching an ad.</summary>
public sealed class PlayerInfo : Component
{
    private const float CountSeconds = 0.6f;

    public Text coinText;
    public Button getMoreCoinButton;

    private DateTime today;

    private static bool OffersMore =>
        GameConfig.GET_MORE_COIN_BY_ADS_ENABLE >= 1 && PlayerProgressStore.GetNumTimeGetMoreCoinByAdsInDay() < GameConfig.NUM_TIME_GET_MORE_COIN_BY_ADS_PER_DAY;

    public void UpdateInfo() => UpdateCoinInfo();

    /// <summary>Counts to the player's present coins. Those that are still flying or not yet announced are left out.</summary>
    public void UpdateCoinInfo()
    {
        getMoreCoinButton.SetActive(OffersMore);
        int unseen = PlayerInfoController.Instance.OnTheWay + RewardSystem.ins.CoinsToTell;
        coinText.CountTo(Math.Max(0, PlayerProgressStore.GetCoin() - unseen), Object.ActiveInScene ? CountSeconds : 0);
    }

    public void OnAddMoreCoin() => CommonPopup.ins.Show(
        TextTranslator.Translate("Get More Coins"),
        TextTranslator.Translate("Get free {0} coins more by watch ads. \n Thank you for support us.", GameConfig.NUM_COIN_GET_MORE_BY_ADS),
        TextTranslator.Translate("Yes"), WatchAd,
        TextTranslator.Translate("No"), CommonPopup.ins.Hide, closeWhenTouchOut: true);

    protected override void OnStart()
    {
        PlayerInfoController.Instance.Register(this);
        SetActive(GameConfig.IS_COIN_SYSTEM_ENABLED >= 1);
        if (!Object.IsActive)
            return;
        getMoreCoinButton.onClick.Add(OnAddMoreCoin);
        BeginDay();
    }

    protected override void OnUpdate()
    {
        if (TimeUtil.GetNow().Date != today)
            BeginDay();   // the menu was left open over midnight
    }

    protected override void OnDestroy()
    {
        if (!Application.IsQuitting)
            PlayerInfoController.Instance.Unregister(this);
    }

    /// <summary>
    /// Resets the count when the date has changed, even to an earlier one: a clock that was ahead must not cost the player any ads.
    /// </summary>
    private void BeginDay()
    {
        today = TimeUtil.GetNow().Date;
        if (PlayerProgressStore.GetLastTimeGetMoreCoin().Date != today)
        {
            PlayerProgressStore.SetNumTimeGetMoreCoinByAdsInDay(0);
            PlayerProgressStore.SetLastTimeGetMoreCoin(today);
        }

        UpdateCoinInfo();
    }

    private static void WatchAd() => AdsManager.Instance.ShowRewardedAd(TakeCoins, SayNothingToWatch, skip: null, isHideLoading: true);

    private static void TakeCoins()
    {
        PlayerProgressStore.AddCoin(GameConfig.NUM_COIN_GET_MORE_BY_ADS);
        PlayerProgressStore.SetNumTimeGetMoreCoinByAdsInDay(PlayerProgressStore.GetNumTimeGetMoreCoinByAdsInDay() + 1);
        PlayerInfoController.Instance.UpdatePlayerCoin();
        CommonPopup.ins.Hide();
        AnalyticsLog.ReportEvent("Coin:GetMore:WatchAds");
    }

    private static void SayNothingToWatch() =>
        ToastManager.Instance.showToast(TextTranslator.Translate("No ads or network is not available, please try again later"), mark: ToastMark.Warning);
}
