using Engine;
using LanternBeat.Core;
using LanternBeat.Gameplay;

namespace LanternBeat.Tools;

/// <summary>After a song heard over Bluetooth: offers to match the notes to the sound.</summary>
public sealed class RecommendAdjustLatencyDialog : Dialog
{
    public SceneObject buttonYes;
    public SceneObject buttonNo;
    public SceneObject buttonContinue;

    /// <summary>The calibration, asleep. It lies over everything.</summary>
    public SettingAdjustLatencyAudioController panel;

    public void OnClickYes()
    {
        SettingController.CurrentAudioOutputDeviceSelected = AudioOutputDevice.Heard;
        panel.SetActive(true);
        buttonYes.SetActive(false);
        buttonNo.SetActive(false);
        buttonContinue.SetActive(true);
        if (IsTyping)
            NextLine();   // only completes the question
        NextLine();
    }
}
