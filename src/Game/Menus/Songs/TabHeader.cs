using Engine;
using LanternBeat.Core;

namespace LanternBeat.Menus;

/// <summary>A header that looks chosen or not.</summary>
public class TabHeader : Component
{
    public bool active;

    /// <summary>Shown while it is chosen.</summary>
    public List<SceneObject> listObjActive = [];

    /// <summary>Shown while it isn't.</summary>
    public SceneObject? objInActive;

    public Text? text;

    private TabController? tabController;

    /// <summary>Choosing one gives up the others of its row.</summary>
    public void setActive(bool chosen)
    {
        if (chosen && !active)
            (tabController ??= Object.FindAbove<TabController>())?.DisableAllTab();
        active = chosen;
        listObjActive.ForEach(o => o.SetActive(chosen));
        objInActive?.SetActive(!chosen);
        if (text is not null)
            text.tint = chosen ? GameConfig.mainColor : Colour.White;
    }
}
