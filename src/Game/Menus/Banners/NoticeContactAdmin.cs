using Engine;
using LanternBeat.Core;
using LanternBeat.Online;

namespace LanternBeat.Menus;

/// <summary>Tells players of some countries how to reach the makers, since not all services work there.</summary>
public sealed class NoticeContactAdmin : Component
{
    public SceneObject bg;

    protected override void OnStart() => StartRoutine(GeoCountry.GetCurrentGeoCountry((isKnown, country) =>
    {
        if (isKnown && GameConfig.COUNTRY_NEED_CONTACT_ADMIN.Split(',').Contains(country))
            bg.SetActive(true);
    }));
}
