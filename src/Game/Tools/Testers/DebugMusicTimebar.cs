using System.Globalization;
using Engine;
using LanternBeat.Gameplay;

namespace LanternBeat.Tools;

/// <summary>Time bar on which testers can drag the song to any position. It doesn't follow the song by itself.</summary>
public sealed class DebugMusicTimebar : MusicTimeBar
{
    /// <summary>From 0 to 1.</summary>
    public Slider slider;

    public float lastValue;

    public void PreviewTime(float value)
    {
        if (Play is not { } play)
            return;
        float length = play.musicController.PartLength;
        Show(length * value, length);
    }

    /// <summary>Jumps to the chosen position.</summary>
    public void OnPointerUp()
    {
        float value = slider.value;
        if (value == lastValue || Play is not { } play)
            return;
        Log.Info(string.Create(CultureInfo.InvariantCulture, $"sliderTime value changed from {lastValue} to {value}"));
        lastValue = value;
        PreviewTime(value);
        play.SeekToTime((play.musicController.PartLength * value) + play.musicController.currentSong.startTime);
    }

    protected override void OnStart()
    {
        slider.onChange.Add(PreviewTime);
        slider.onRelease.Add(OnPointerUp);
        lastValue = slider.value;
    }

    protected override void OnUpdate()
    {
    }
}
