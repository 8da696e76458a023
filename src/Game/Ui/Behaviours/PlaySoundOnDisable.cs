/*
 * Passes each listed sound to the audio manager as an effect on disable, except while the
 * application is quitting.
 */
using Engine;
using LanternBeat.Core;

namespace LanternBeat.Ui;

/// <summary>Plays sounds when its object is hidden.</summary>
[ForStages]
public sealed class PlaySoundOnDisable : Component
{
    public List<Sound> listAudioClip;

    protected override void OnDisable()
    {
        if (!Application.IsQuitting)
            listAudioClip.ForEach(static sound => AudioManager2.Instance.PlaySFX(sound));
    }
}
