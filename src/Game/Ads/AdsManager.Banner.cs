using Engine;
using LanternBeat.Core;
using LanternBeat.Ui;

namespace LanternBeat.Ads;

// The banner at the lower edge. Without one its height is 0, and nothing makes room for it.
public sealed partial class AdsManager
{
    private readonly HeldAd banner = new(AdKind.Banner, static () => GameConfig.MAIN_AD_NETWORK_BANNER_ID, "BannerView");

    /// <summary>The player follows a banner, and leaves the game for a while.</summary>
    public SceneEvent BannerClicked { get; } = new();

    private static bool StaysInPlay =>
        GameConfig.IS_SHOW_BANNER_IN_GAME > 0 || PlayerProgressStore.GetNumberTimePlaySong() >= GameConfig.NUM_LEVEL_SHOW_BANNER_IN_GAME;

    /// <param name="checkPlayScene">Leaves it out where it would disturb a play.</param>
    public void showBannerView(bool checkPlayScene)
    {
        if (isRemoveAds || checkPlayScene && Scenes.ActiveName == SceneController.SCENE_GAME && !StaysInPlay)
            return;
        if (banner.IsReady)
            banner.Show(what =>
            {
                if (what != AdEvent.Clicked)
                    return;
                Report("OnAdClicked:BannerView");
                BannerClicked.Invoke();
            });
        else
            banner.RequestIfStale();
    }

    /// <param name="force">Also where banners stay during a play.</param>
    public void hideBannerView(bool force)
    {
        if (force || !StaysInPlay)
            Network.HideBanner();
    }

    public bool IsBannerDisplayed() => GetBannerHeight() > 0;

    /// <summary>In pixels of the window.</summary>
    public float GetBannerHeight() => Network.BannerSize.Y;

    public float GetBannerWidth() => Network.BannerSize.X;
}
