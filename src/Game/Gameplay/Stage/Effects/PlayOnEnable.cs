using Engine;
using LanternBeat.Core;

namespace LanternBeat.Gameplay;

/// <summary>Starts the particles on its object and a sound whenever the object is shown.</summary>
[ForStages]
public sealed class PlayOnEnable : Component
{
    /// <summary>Name of a sound effect; empty for none.</summary>
    public string soundFx = "";

    protected override void OnEnable()
    {
        Object.Get<Particles>()?.Play();
        if (soundFx.Length > 0)
            AudioManager2.Instance.PlaySFX(soundFx);
    }
}
