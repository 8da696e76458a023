using Engine;
using LanternBeat.Ads;

namespace LanternBeat.Menus;

/// <summary>A house banner on a sheet over the screen.</summary>
public sealed class FullscreenAdsBannerItemController : CloudAdsBannerItemController
{
    public Animator sheet;

    /// <summary>The button that opens the link. Hidden if there is none.</summary>
    public SceneObject look;

    public void Close()
    {
        sheet.SetTrigger("close");
        AdsManager.Instance.showBannerView(checkPlayScene: false);
    }

    protected override void Show(CloudAdsBanner banner)
    {
        base.Show(banner);
        look.SetActive(Application.IsLink(banner.GameUrl));
        AdsManager.Instance.hideBannerView(force: true);
        AdsManager.Instance.HasGreeted = true;
    }
}
