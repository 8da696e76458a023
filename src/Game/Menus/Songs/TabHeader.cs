using Engine;

namespace LanternBeat.Menus;

/// <summary>A tab that shows whether it is selected.</summary>
public sealed class TabHeader : Component
{
    /// <summary>Shown while the tab is selected.</summary>
    public List<SceneObject> listObjActive = [];

    /// <summary>Shown while it isn't selected.</summary>
    public SceneObject? objInActive;

    public bool active { get; private set; }

    public void setActive(bool chosen)
    {
        active = chosen;
        listObjActive.ForEach(o => o.SetActive(chosen));
        objInActive?.SetActive(!chosen);
    }
}
