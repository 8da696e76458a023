using System.Collections;
using Engine;

namespace LanternBeat.Ads;

/// <summary>A short scene of the festival that replaces a rewarded ad. The reward is earned when the countdown ends.</summary>
public sealed class RewardCard : Component
{
    private const float BeatSeconds = 0.5f;
    private const float FadeSeconds = 0.3f;

    public float seconds = 6;
    public Image dial;
    public Text count;

    /// <summary>Invoked with true if the countdown has ended, and with false if the player left early.</summary>
    public SceneEvent<bool> onOver = new();

    private readonly List<Rig> dancers = [];
    private float left;
    private int shown = -1;

    public void Leave() => End(ranOut: false);

    protected override void OnStart()
    {
        left = seconds;
        Object.Alpha = 0;
        Object.FadeTo(1, FadeSeconds).RealTime();
        Object.GetAllBelow(dancers);
        StartRoutine(Dance());
    }

    protected override void OnUpdate()
    {
        left -= Time.Real;   // real time, since rewards are also offered in a paused play
        dial.fill = Math.Clamp(left / seconds, 0, 1);
        int whole = (int)MathF.Ceiling(Math.Max(left, 0));
        if (whole != shown)
            count.Set($"{shown = whole}");
        if (left <= 0)
            End(ranOut: true);
    }

    /// <summary>Lets all dancers step from side to side and sing in turn.</summary>
    private IEnumerator Dance()
    {
        for (int beat = 0; ; beat++)
        {
            for (int i = 0; i < dancers.Count; i++)
            {
                var dancer = dancers[i].Object.Need<Animator>();
                dancer.SetFloat("IdleSpeed", 1);
                dancer.SetTrigger(i == beat % (dancers.Count + 1) ? $"Sing{Dice.Next(4)}" : beat % 2 == 0 ? "danceLeft" : "danceRight");
            }

            yield return Wait.RealSeconds(BeatSeconds);
        }
    }

    private void End(bool ranOut)
    {
        if (!Enabled)
            return;
        Enabled = false;
        Object.FadeTo(0, FadeSeconds, then: Object.Destroy).RealTime();
        onOver.Invoke(ranOut);
    }
}
