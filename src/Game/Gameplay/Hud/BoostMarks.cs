/*
 * Turns four marks on or off in OnStart, each by its own flag in GameSessionFlags. A flag that
 * changes later leaves its mark as it is.
 */
using Engine;

namespace LanternBeat.Gameplay;

/// <summary>Shows which boosts this play has.</summary>
public sealed class BoostMarks : Component
{
    public SceneObject health, speedDown, speedUp, ghostTap;

    protected override void OnStart()
    {
        health.SetActive(GameSessionFlags.Health);
        speedDown.SetActive(GameSessionFlags.SpeedDown);
        speedUp.SetActive(GameSessionFlags.SpeedUp);
        ghostTap.SetActive(GameSessionFlags.GhostTap);
    }
}
