using Engine;

namespace LanternBeat.Gameplay;

// Slow motion is slow for notes and music alike, so nothing parts. It ends with the scene at the latest.
public partial class GameController
{
    private const string SlowMotion = "slow motion";
    private const float Half = 0.5f;

    public void StartSlowMotion() => Time.SetScale(SlowMotion, Half);

    public void FinishSlowMotion() => Time.SetScale(SlowMotion, 1);
}
