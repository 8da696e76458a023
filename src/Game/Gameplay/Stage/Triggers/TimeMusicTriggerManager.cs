/*
 * Passes the heard time of the song to each trigger it serves, and does nothing without a play.
 */
using Engine;

namespace LanternBeat.Gameplay;

/// <summary>Fires triggers by the time of the song.</summary>
[ForStages]
public sealed class TimeMusicTriggerManager : BaseObjectUpdateManager<TimeMusicTrigger>
{
    public static TimeMusicTriggerManager? instance { get; private set; }

    protected override void OnCreate() => instance = this;

    protected override void Serve(TimeMusicTrigger item)
    {
        if (GameController.THIS is { } play)
            item.Alive()?.CheckAndTrigger(play.musicController.HeardTime);
    }

    protected override void OnDestroy()
    {
        // A newer manager may have taken the place already and must keep it.
        if (instance == this)
            instance = null;
    }
}
