using Engine;

namespace LanternBeat.Ui;

/// <summary>Holds while the screen is held in one of some ways.</summary>
[ForStages]
public sealed class ObjectEnableByScreenOrientation : BaseObjectEnableCondition
{
    public List<ScreenOrientation> screenOrientationAvaiables = [];

    public override bool IsEnabled() => screenOrientationAvaiables.Contains(Screen.Orientation);
}
