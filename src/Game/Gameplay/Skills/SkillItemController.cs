/*
 * Runs one skill through a cycle that a click starts and OnUpdate advances. A single clock,
 * elapsed, covers both phases: first the effect, for EffectionDuration seconds, then the refill.
 * isCycling holds through both and blocks another trigger, while hasEnded tells them apart, so
 * that each Trigger is followed by no more than one End.
 */
using Engine;
using LanternBeat.Core;

namespace LanternBeat.Gameplay;

/// <summary>The button of a skill. It counts the seconds down while the skill works, then it refills.</summary>
public sealed class SkillItemController : Component
{
    public Image icon;

    /// <summary>Covers the button until the skill can be used again.</summary>
    public Image imgRefill;

    /// <summary>Shown while the skill works.</summary>
    public SceneObject? running;

    public Text countDown;
    public Text extraInfo;

    private ISkill? skill;
    private Action<ISkill>? onSkillClick;
    private bool isInteractive;
    private bool isCycling;
    private bool hasEnded;
    private float elapsed;
    /// <summary>
    /// -1 matches no count of a running effect, so the first one is written.
    /// </summary>
    private int shownSeconds = -1;

    public void Show(ISkill shown, bool interactive, Action<ISkill>? onClick)
    {
        (skill, isInteractive, onSkillClick) = (shown, interactive, onClick);
        icon.picture = shown.Icon;
        string info = (shown as ISkillExtraInfo)?.ExtraInfo ?? "";
        extraInfo.Set(info);
        extraInfo.Object.Parent?.SetActive(info.Length > 0);
    }

    public void OnClick()
    {
        if (skill is null)
            return;
        // A skill that is not active, or is still in its cycle, is not triggered, but the callback
        // below still runs.
        if (isInteractive && !isCycling && skill is IActiveSkill active)
            Begin(active);
        onSkillClick?.Invoke(skill);
    }

    protected override void OnStart()
    {
        // A click may have begun a cycle already, whose display must stay.
        if (isCycling)
            return;
        ShowRunning(false);
        imgRefill.fill = 0;
    }

    protected override void OnUpdate()
    {
        if (!isCycling || skill is not IActiveSkill active)
            return;
        elapsed += Time.Delta;
        // Negative while the effect lasts: 3.2 seconds into an effect of 5 gives -1.8, which is
        // shown as 1.
        float rested = elapsed - active.EffectionDuration;
        if (rested > 0)
            Rest(active, rested);
        else
            ShowSeconds((int)-rested);
    }

    /// <summary>Ends a skill that still works, since the next song of the same play has new buttons.</summary>
    protected override void OnDestroy()
    {
        if (isCycling && !hasEnded)
            (skill as IActiveSkill)?.End();
    }

    private void Begin(IActiveSkill active)
    {
        DebugLogger.Log($"Trigger {active.GetType().Name} skill");
        active.Trigger();
        (isCycling, hasEnded, elapsed) = (true, false, 0);
        imgRefill.fill = 0;
        ShowSeconds(active.EffectionDuration);
        ShowRunning(active.EffectionDuration > 0);
    }

    private void Rest(IActiveSkill active, float rested)
    {
        if (!hasEnded)
        {
            // Set before the call, so that OnDestroy can't end the skill again if End removes this
            // button.
            hasEnded = true;
            active.End();
            ShowRunning(false);
        }

        // With a refill of 10 seconds, 2.5 seconds of rest leave 0.75 covered. A refill time of 0
        // uncovers the button at once, since rested is above 0 here.
        imgRefill.fill = 1 - Math.Min(1, rested / active.RefillTimeInSeconds);
        if (rested > active.RefillTimeInSeconds)
            (isCycling, elapsed) = (false, 0);
    }

    private void ShowSeconds(int seconds)
    {
        if (seconds == shownSeconds)
            return;
        shownSeconds = seconds;
        countDown.Set($"{seconds}");
    }

    private void ShowRunning(bool on)
    {
        countDown.Object.SetActive(on);
        running?.SetActive(on);
    }
}
