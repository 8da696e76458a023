using System.Collections;
using Engine;

namespace LanternBeat.Gameplay;

// Slow motion is slow for notes and music alike, so nothing parts. It ends after real seconds, and with the scene.
public partial class GameController
{
    private const string SlowMotion = "slow motion";
    private const float Half = 0.5f;

    private Routine? slowMotion;

    public float slowMotionDuration { get; set; }

    public void StartSlowMotion() => Time.SetScale(SlowMotion, Half);

    public void FinishSlowMotion()
    {
        slowMotion?.Stop();
        Time.SetScale(SlowMotion, 1);
    }

    public void SetSlowMotionInTime(int seconds)
    {
        slowMotionDuration = seconds;
        slowMotion?.Stop();
        slowMotion = StartRoutine(MoveSlowly(seconds));
    }

    private IEnumerator MoveSlowly(float seconds)
    {
        StartSlowMotion();
        yield return Wait.RealSeconds(seconds);
        Time.SetScale(SlowMotion, 1);
    }
}
