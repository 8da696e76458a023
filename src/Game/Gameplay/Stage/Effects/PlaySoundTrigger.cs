/*
 * Passes each clip in its list to the audio manager in a single pass; an empty list plays nothing.
 */
using Engine;
using LanternBeat.Core;
using LanternBeat.Ui;

namespace LanternBeat.Gameplay;

/// <summary>Plays all its sounds at once.</summary>
[ForStages]
public sealed class PlaySoundTrigger : DoTrigger
{
    public List<Sound> listAudioClip = [];

    public override void Trigger()
    {
        foreach (var clip in listAudioClip)
            AudioManager2.Instance.PlaySFX(clip);
    }
}
