using Engine;
using LanternBeat.Core;

namespace LanternBeat.Menus;

/// <summary>A tab that shows whether it is selected.</summary>
public sealed class TabHeader : Component
{
    /// <summary>Shown while the tab is selected.</summary>
    public List<SceneObject> listObjActive = [];

    /// <summary>Shown while it isn't selected.</summary>
    public SceneObject? objInActive;

    /// <summary>Label of the selected tab.</summary>
    public Text? text;

    public bool active { get; private set; }

    /// <summary>Returns the colour for the label of a selected tab: the remote one, or else the one that suits its picture.</summary>
    public static Colour LabelColour(Colour own) => RemoteConfig.GetRemoteColor("maColor", own);

    public void setActive(bool chosen)
    {
        active = chosen;
        listObjActive.ForEach(o => o.SetActive(chosen));
        objInActive?.SetActive(!chosen);
        text?.tint = LabelColour(text.tint);
    }
}
