using Engine;
using LanternBeat.Core;

namespace LanternBeat.Gameplay;

/// <summary>Sounds for a game over animation, which calls these methods by name.</summary>
[ForStages]
public sealed class GameOverSubstate : Component
{
    public Machine? deathAnim;
    public Sound? deathSound, loopSound, endSound;

    public void firstDeath() => AudioManager2.Instance.PlaySFX(deathSound);

    public void coolStartDeath() => AudioManager2.Instance.PlayBGMusicTemp(loopSound);

    public void endBullshit() => AudioManager2.Instance.PlayBGMusicTemp(endSound);
}
