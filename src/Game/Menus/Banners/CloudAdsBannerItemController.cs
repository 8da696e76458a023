using Engine;
using LanternBeat.Content;
using LanternBeat.Core;
using LanternBeat.Ui;

namespace LanternBeat.Menus;

/// <summary>A place for house banners. It shows one of them, and two buttons lead to the others. Without a banner it stays hidden.</summary>
public class CloudAdsBannerItemController : Component
{
    public ImageLoader? iconLoader, backgroundLoader;
    public Text content;

    /// <summary>Hidden if the banner has no description.</summary>
    public Text? descriptionTxt;

    /// <summary>The singer of the songs that the banner leads to. Only shown if the banner has no icon.</summary>
    public Image? singer;

    /// <summary>Shown if there are several banners.</summary>
    public Button? btnNext, btnPrev;

    /// <summary>Invoked when the player follows a banner.</summary>
    public SceneEvent onClicked = new();

    private List<CloudAdsBanner> banners = [];
    private int currentIndex;

    protected CloudAdsBanner? Current { get; private set; }

    public void Show(List<CloudAdsBanner> shown)
    {
        (banners, currentIndex) = (shown, Math.Max(0, shown.FindIndex(banner => banner.Id == Current?.Id)));   // the one that the player looks at stays
        btnNext?.SetActive(banners.Count > 1);
        btnPrev?.SetActive(banners.Count > 1);
        Show(banners[currentIndex]);
    }

    /// <summary>Opens the web page, or what the banner is about inside the game.</summary>
    public void OnClick()
    {
        if (Current is not { } banner)
            return;
        banner.OnClick();
        EventReporterHub.Instance.Banner.ReportClick(banner.AdsId);
        onClicked.Invoke();
        if (banner.OpensLink)
            Application.OpenLink(banner.GameUrl);
        else
            LookInside(banner);
    }

    protected virtual void Show(CloudAdsBanner banner)
    {
        var last = Current;
        Current = banner;
        content.Set(banner.Content);
        descriptionTxt?.Set(banner.Description);
        descriptionTxt?.SetActive(banner.Description.Length > 0);
        singer?.picture = banner.IconUrl.Length > 0 ? null : SongCatalogue.Current.FindFirst(banner.screenId)?.opCharacterIcon;
        singer?.SetActive(singer.picture is not null);
        SetActive(true);
        if (banner.IconUrl != last?.IconUrl)
            Load(iconLoader, banner.IconUrl);
        if (banner.BackgroundUrl != last?.BackgroundUrl)
            Load(backgroundLoader, banner.BackgroundUrl);
    }

    protected override void OnStart()
    {
        btnNext?.onClick.Add(() => Step(1));
        btnPrev?.onClick.Add(() => Step(-1));
    }

    /// <summary>Opens the songs that the banner names.</summary>
    protected virtual void LookInside(CloudAdsBanner banner)
    {
        LevelController.ins.LookFor(nameof(ModeSelectScreen.FreePlay), banner.screenId);
        if (Scenes.Find<HomeController>() is { } home)
        {
            home.OpenScreen(nameof(ModeSelectScreen.FreePlay));
            return;
        }

        ModeSelectController.preSubscene = nameof(ModeSelectScreen.FreePlay);
        Scenes.Open(SceneController.SCENE_MODE_SELECT);
    }

    private static void Load(ImageLoader? loader, string address)
    {
        string url = ContentAddress.FindForeign(address);
        loader?.LoadFromUrl(url, url.Length == 0 ? "" : GameUtils.GetCachePathForUrl(url, ImageDownloader.BannerFolder), GameConfig.BANNER_IMAGE_CACHE_IN_HOURS);
    }

    /// <summary>Shows another banner. It counts as clicked once it has been looked at, so that others come first the next time.</summary>
    private void Step(int way)
    {
        currentIndex = (currentIndex + way + banners.Count) % banners.Count;
        Show(banners[currentIndex]);
        DataStores.Instance.BannerCounterStore.MarkBannerClicked(banners[currentIndex].Id);
    }
}
