using Engine;

namespace LanternBeat.Menus;

/// <summary>One of a few ways, which looks chosen or not.</summary>
public sealed class TabHeader : Component
{
    /// <summary>Shown while it is chosen.</summary>
    public List<SceneObject> listObjActive = [];

    /// <summary>Shown while it isn't.</summary>
    public SceneObject? objInActive;

    public bool active { get; private set; }

    public void setActive(bool chosen)
    {
        active = chosen;
        listObjActive.ForEach(o => o.SetActive(chosen));
        objInActive?.SetActive(!chosen);
    }
}
