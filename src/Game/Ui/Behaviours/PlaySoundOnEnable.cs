using System.Collections;
using Engine;
using LanternBeat.Core;

namespace LanternBeat.Ui;

/// <summary>Plays sounds when its object is shown. Long ones are played as music.</summary>
[ForStages]
public sealed class PlaySoundOnEnable : Component
{
    private const float LongestEffect = 10;   // seconds

    public List<Sound> listAudioClip;

    /// <summary>Delay in seconds. If the object is hidden before, nothing is played.</summary>
    public float timeDelay;

    protected override void OnEnable()
    {
        if (timeDelay > 0)
            StartRoutine(PlayLater());
        else
            Play();
    }

    private IEnumerator PlayLater()
    {
        yield return Wait.Seconds(timeDelay);
        Play();
    }

    private void Play()
    {
        foreach (var sound in listAudioClip)
            StartRoutine(Play(sound));
    }

    /// <summary>Waits until decoding has begun, because the length of the sound decides how it is played.</summary>
    private static IEnumerator Play(Sound sound)
    {
        while (!sound.IsReady && sound.ClipFrom(0) is null)
            yield return null;
        if (sound.ClipFrom(0)?.Seconds > LongestEffect)
            AudioManager2.Instance.PlayBGMusic(sound);
        else
            AudioManager2.Instance.PlaySFX(sound);
    }
}
