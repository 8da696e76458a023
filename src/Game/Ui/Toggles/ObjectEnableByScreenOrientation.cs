using Engine;

namespace LanternBeat.Ui;

/// <summary>True if the screen has one of the listed orientations.</summary>
[ForStages]
public sealed class ObjectEnableByScreenOrientation : BaseObjectEnableCondition
{
    public List<ScreenOrientation> screenOrientationAvaiables = [];

    public override bool IsEnabled() => screenOrientationAvaiables.Contains(Screen.Orientation);
}
