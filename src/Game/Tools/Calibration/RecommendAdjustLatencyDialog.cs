using Engine;
using LanternBeat.Core;
using LanternBeat.Gameplay;

namespace LanternBeat.Tools;

/// <summary>Appears after a song that was heard over Bluetooth, and offers to match the notes to the sound.</summary>
public sealed class RecommendAdjustLatencyDialog : Dialog
{
    public SceneObject buttonYes;
    public SceneObject buttonNo;
    public SceneObject buttonContinue;

    /// <summary>The calibration. It is inactive at first, and lies over everything else.</summary>
    public SettingAdjustLatencyAudioController panel;

    public void OnClickYes()
    {
        Settings.CurrentAudioOutputDeviceSelected = AudioOutputDevice.Heard;
        panel.SetActive(true);
        buttonYes.SetActive(false);
        buttonNo.SetActive(false);
        buttonContinue.SetActive(true);
        if (IsTyping)
            NextLine();   // this call only completes the question
        NextLine();
    }
}
