using Engine;
using LanternBeat.Chart;
using LanternBeat.Tools;

namespace LanternBeat.Ui;

/// <summary>Sets a trigger on animators that know it.</summary>
public class AnimationTrigger : DoTrigger
{
    private const string FlashWord = "flash";

    public List<Animator> animators = [];
    public string triggerName = "";

    private readonly List<Animator> known = [];
    private bool isFlash;

    public override void Trigger()
    {
        if (isFlash && !SettingController.isFlashLightEnable)
            return;
        for (int i = known.Count - 1; i >= 0; i--)
        {
            if (known[i].IsDestroyed)
                known.RemoveAt(i);
            else
                known[i].SetTrigger(triggerName);
        }
    }

    // Most stages fire this on every beat, so the names are looked up once.
    protected override void OnCreate()
    {
        isFlash = triggerName.Contains(FlashWord, StringComparison.Ordinal);
        known.AddRange(animators.Where(animator => animator.Alive()?.Has(triggerName) == true));
        known.Reverse();
    }
}
