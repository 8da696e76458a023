using Engine;
using LanternBeat.Ui;

namespace LanternBeat.Gameplay;

/// <summary>Fires its triggers once, when a time of the song has passed.</summary>
[ForStages]
public sealed class TimeMusicTrigger : Component
{
    /// <summary>Time in seconds.</summary>
    public float timeTrigger;

    public List<DoTrigger> listTrigger = [];

    /// <summary>Number of triggers that fire, chosen at random; 0 or less for all.</summary>
    public int numTriggerRandom;

    /// <summary>Also checks it by the time of the scene. It fires when the first of both times has come.</summary>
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

    /// <summary>Like <see cref="CheckAndTrigger"/>, but it can fire again after the song was set back.</summary>
    public void DebugCheckAndTrigger(float time)
    {
        CheckAndTrigger(time);
        isFired &= time >= timeTrigger;
    }

    /// <summary>Marks the triggers as fired, without firing them, if their time has passed.</summary>
    public void SkipAll(float time) => isFired |= time > timeTrigger;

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
