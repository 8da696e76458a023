using Engine;

namespace LanternBeat.Tools;

// What the screen shows.
public sealed partial class SettingController
{
    public Text? delayTimeText;

    /// <summary>Of the output that is selected.</summary>
    public void UpdateDelayTimeText() => delayTimeText?.Set($"{GetTimeNoteDelay(CurrentAudioOutputDeviceSelected):0}ms");
}
