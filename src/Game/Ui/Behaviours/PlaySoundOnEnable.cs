using System.Collections;
using Engine;
using LanternBeat.Core;

namespace LanternBeat.Ui;

/// <summary>Is heard when its object is shown. Long sounds play as music.</summary>
[ForStages]
public sealed class PlaySoundOnEnable : Component
{
    private const float LongestEffect = 10;   // seconds

    public List<Sound> listAudioClip;

    /// <summary>Seconds; what is hidden before stays silent.</summary>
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

    /// <summary>How long a sound is, and with that how it plays, is known once its decoding has begun.</summary>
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
