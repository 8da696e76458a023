using Engine;
using LanternBeat.Core;

namespace LanternBeat.Ads;

/// <summary>Shows ads when players open the game or come back to it, but not soon after another ad.</summary>
public sealed class AppOpenAdsManager : Singleton<AppOpenAdsManager>
{
    private const int ValidHours = 4;

    private readonly HeldAd ad = new(AdKind.AppOpen, static () => AdsData.Get().app_open_ad_id, "AppOpen", ValidHours);

    public bool isShowingAd { get; private set; }

    /// <summary>Number of ads shown in this run of the program.</summary>
    public int numShown { get; private set; }

    /// <summary>Seconds since the start of the program. Screens that want no ad for a while set it to the present time.</summary>
    public double lastTimeShowAppOpenAd { get; set; } = -1_000_000;

    private static bool HasPlayedEnough => PlayerProgressStore.GetNumberTimePlayGame() >= GameConfig.NUMBER_TIME_PLAY_GAME_CAN_SHOW_OPEN_ADS;

    /// <param name="onDone">Told whether there is an ad now. Always called.</param>
    public void AppOpen_LoadAds(Action<bool>? onDone = null)
    {
        if (HasPlayedEnough)
            ad.Request(onDone);
        else
            onDone?.Invoke(false);
    }

    /// <param name="checkGap">Whether some time must have passed since the last ad of any kind.</param>
    public bool AppOpen_IsAdAvailable(bool checkGap) => ad.IsReady && (!checkGap || IsLongAgo());

    /// <inheritdoc cref="AppOpen_IsAdAvailable"/>
    public void AppOpen_ShowAdIfAvailable(bool checkGap)
    {
        if (isShowingAd || !HasPlayedEnough || numShown >= GameConfig.NUMBER_TIME_SHOW_APP_OPEN_ADS || !AppOpen_IsAdAvailable(checkGap))
            return;
        isShowingAd = true;
        numShown++;
        bool hasMusic = AudioManager2.Instance.IsPlayingBGM();
        if (hasMusic)
            AudioManager2.Instance.PauseBGM();
        ad.Show(what =>
        {
            if (what is AdEvent.Closed or AdEvent.FailedToShow)
                End(wasShown: what == AdEvent.Closed, hasMusic);
        });
    }

    protected override void OnPause(bool paused)
    {
        if (!paused)
            AppOpen_ShowAdIfAvailable(checkGap: true);
    }

    private static bool IsLongAgo()
    {
        var others = AdsManager.Instance;
        double last = Math.Max(
            Math.Max(others.LastTimeShowAdsFullVideo, others.LastTimeShowAdsFullVideo2), Math.Max(others.lastTimeShowAdsReward, Instance.lastTimeShowAppOpenAd));
        return !others.IsBusy && Time.SinceStart - last >= GameConfig.TIME_BETWEEN_NORMAL_ADS_AND_APP_OPEN_ADS;
    }

    private void End(bool wasShown, bool hadMusic)
    {
        isShowingAd = false;
        if (wasShown)
            lastTimeShowAppOpenAd = Time.SinceStart;
        if (hadMusic)
            AudioManager2.Instance.PlayBGM();
        AppOpen_LoadAds();
    }
}
