using Engine;
using LanternBeat.Core;

namespace LanternBeat.Ui;

/// <summary>Sets a trigger on those of its animators that have it.</summary>
public class AnimationTrigger : DoTrigger
{
    private const string FlashWord = "flash";

    public List<Animator> animators = [];
    public string triggerName = "";

    private readonly List<Animator> known = [];
    private bool isFlash;
    private int lookedUp = -1;

    public override void Trigger()
    {
        if (lookedUp != animators.Count)
            LookUp();
        if (isFlash && !Settings.isFlashLightEnable)
            return;
        known.RemoveAll(static animator => animator.IsDestroyed);
        foreach (var animator in known)
            animator.SetTrigger(triggerName);
    }

    /// <summary>Remembers which animators have the trigger, because most stages set it on every beat.</summary>
    private void LookUp()
    {
        lookedUp = animators.Count;
        isFlash = triggerName.Contains(FlashWord, StringComparison.Ordinal);
        known.Clear();
        known.AddRange(animators.Where(animator => animator.Alive()?.Has(triggerName) == true));
    }
}
