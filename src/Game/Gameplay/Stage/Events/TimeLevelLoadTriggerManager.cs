using Engine;

namespace LanternBeat.Gameplay;

/// <summary>Fires triggers by the time since the scene began, even if no song is playing.</summary>
[ForStages]
public sealed class TimeLevelLoadTriggerManager : BaseObjectUpdateManager<TimeMusicTrigger>
{
    public static TimeLevelLoadTriggerManager? instance { get; private set; }

    protected override void OnCreate()
    {
        if (instance.Alive() is null)
            instance = this;
        else
            Object.Remove(this);
    }

    protected override void Serve(TimeMusicTrigger item) => item.Alive()?.CheckAndTrigger((float)Time.SinceScene);

    protected override void OnDestroy()
    {
        if (instance == this)
            instance = null;
    }
}
