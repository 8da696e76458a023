using Engine;
using LanternBeat.Chart;

namespace LanternBeat.Gameplay;

/// <summary>Fires its actions once, when a time has passed.</summary>
[ForStages]
public sealed class TimeMusicTrigger : Component
{
    /// <summary>Seconds.</summary>
    public float timeTrigger;

    public List<DoTrigger> listTrigger = [];

    /// <summary>How many of the actions fire, chosen by chance; below 1 all do.</summary>
    public int numTriggerRandom;

    /// <summary>Serves it by the time of the scene instead of the song's.</summary>
    public TimeLevelLoadTriggerManager? timeLevelLoadTriggerManager;

    private bool isFired;

    public void CheckAndTrigger(float time)
    {
        if (isFired || time <= timeTrigger)
            return;
        isFired = true;
        List<DoTrigger> chosen = [.. listTrigger];
        if (numTriggerRandom > 0)
        {
            Dice.Shuffle(chosen);
            numTriggerRandom = Math.Min(numTriggerRandom, chosen.Count);
            chosen = chosen[..numTriggerRandom];
        }

        foreach (var trigger in chosen)
            trigger.Alive()?.Trigger();
    }

    /// <summary>The same, but it can fire again once the song has been set back.</summary>
    public void DebugCheckAndTrigger(float time)
    {
        CheckAndTrigger(time);
        isFired &= time >= timeTrigger;
    }

    protected override void OnEnable()
    {
        TimeMusicTriggerManager.instance.Alive()?.AddObject(this);
        timeLevelLoadTriggerManager.Alive()?.AddObject(this);
    }

    protected override void OnDisable()
    {
        TimeMusicTriggerManager.instance.Alive()?.RemoveObject(this);
        timeLevelLoadTriggerManager.Alive()?.RemoveObject(this);
    }
}
