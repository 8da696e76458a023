using Engine;

namespace LanternBeat.Gameplay;

/// <summary>Lets a stage react when a value of the play enters a range.</summary>
[ForStages]
public class GameValueChangeEventHandler : Component
{
    /// <summary>The first range that contains the value is used.</summary>
    public List<GameValueChangeEventData> listEvents = [];

    protected float lastValue { get; set; }

    public virtual void OnGameValueChange(float value)
    {
        lastValue = value;
        TriggerEvent();
    }

    public virtual void TriggerEvent() => Find(lastValue)?.trigger.Invoke();

    protected GameValueChangeEventData? Find(float value)
    {
        for (int i = 0; i < listEvents.Count; i++)
            if (listEvents[i].min <= value && value < listEvents[i].max)
                return listEvents[i];
        return null;
    }
}

/// <summary>An event for all values from <see cref="min"/> up to, but not including, <see cref="max"/>.</summary>
public sealed class GameValueChangeEventData
{
    public float min, max;
    public SceneEvent trigger = new();
}

/// <summary>Reacts only when the value enters another range.</summary>
public abstract class GameRangeHandler : GameValueChangeEventHandler
{
    public override void OnGameValueChange(float value)
    {
        var (old, entered) = (Find(lastValue), Find(value));
        lastValue = value;
        if (entered is not null && entered != old)
            entered.trigger.Invoke();
    }

    protected abstract float Read(GameController play);

    protected override void OnStart()
    {
        if (GameController.THIS is { } play)
            lastValue = Read(play);
    }
}

/// <summary>Follows the player's share of the health, from 0 to 1.</summary>
[ForStages]
public sealed class GameHealthChangeEventHandler : GameRangeHandler
{
    protected override float Read(GameController play) => play.healthBar.HealthShare;
}

/// <summary>Follows the accuracy, in percent.</summary>
[ForStages]
public sealed class GameAccuracyHandler : GameRangeHandler
{
    protected override float Read(GameController play) => play.GetAccuracy();
}
