using Engine;

namespace LanternBeat.Ui;

/// <summary>True if the scene is laid out for one of the listed orientations, in whatever mode it is played.</summary>
[ForStages]
public sealed class ObjectEnableByScreenOrientation : BaseObjectEnableCondition
{
    public List<ScreenOrientation> screenOrientationAvaiables = [];

    public override bool IsEnabled() => screenOrientationAvaiables.Exists(static listed => listed >= ScreenOrientation.LandscapeLeft == Screen.IsLandscape);
}
