using Engine;
using LanternBeat.Content;

namespace LanternBeat.Menus;

/// <summary>A place for banners that lead to something inside the game.</summary>
public sealed class LocalAdsBannerItemController : CloudAdsBannerItemController
{
    /// <summary>Pictures for banners that aren't about songs. Each is named after its screen.</summary>
    public SceneObject signs;

    protected override void LookInside(CloudAdsBanner banner)
    {
        if (ModeSelectController.ins is not { } menu)
            return;
        if (banner.screenType == EventService.GetEventTypeKey(EventType.REGULAR))
        {
            LevelController.ins.eventService.SelectEvent(banner.screenId);
            menu.OnClickRegularEvent();
            return;
        }

        if (banner.screenId.Length > 0)
            LevelController.ins.LookFor(banner.screenType, banner.screenId);
        menu.OpenMode(banner.screenType);
    }

    protected override void Show(CloudAdsBanner banner)
    {
        base.Show(banner);
        foreach (var sign in signs.Children)
            sign.SetActive(banner.IconUrl.Length == 0 && sign.Name == banner.screenType);
    }
}
