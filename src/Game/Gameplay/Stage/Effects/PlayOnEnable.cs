using Engine;
using LanternBeat.Core;

namespace LanternBeat.Gameplay;

/// <summary>Bursts and is heard whenever its object is shown.</summary>
[ForStages]
public sealed class PlayOnEnable : Component
{
    /// <summary>The name of an effect.</summary>
    public string soundFx = "";

    protected override void OnEnable()
    {
        Object.Get<Particles>()?.Play();
        if (soundFx.Length > 0)
            AudioManager2.Instance.PlaySFX(soundFx);
    }
}
