using Engine;

namespace LanternBeat.Gameplay;

// Slow motion. Notes and music slow down together, so they stay in time. It ends with the scene at the latest.
public partial class GameController
{
    private const string SlowMotion = "slow motion";
    private const float Half = 0.5f;

    public void StartSlowMotion() => Time.SetScale(SlowMotion, Half);

    public void FinishSlowMotion() => Time.SetScale(SlowMotion, 1);
}
