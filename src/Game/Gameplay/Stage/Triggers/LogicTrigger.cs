using Engine;
using LanternBeat.Ui;

namespace LanternBeat.Gameplay;

/// <summary>Calls what a scene file has wired to it: when it is triggered, started, enabled, disabled or destroyed.</summary>
[ForStages]
public class LogicTrigger : DoTrigger
{
    public SceneEvent OnTrigger = new();
    public SceneEvent OnStartEvent = new();
    public SceneEvent OnEnableEvent = new();
    public SceneEvent OnDisableEvent = new();
    public SceneEvent OnDestroyEvent = new();

    /// <summary>Delay in seconds when it is triggered, started or enabled.</summary>
    public float delayTime_5_3;

    private int timesDisabled;

    public override void Trigger() => Run(OnTrigger);

    protected override void OnStart() => Run(OnStartEvent);

    protected override void OnEnable() => Run(OnEnableEvent);

    protected override void OnDisable()
    {
        timesDisabled++;
        OnDisableEvent.Invoke();
    }

    protected override void OnDestroy() => OnDestroyEvent.Invoke();

    private void Run(SceneEvent wired)
    {
        if (delayTime_5_3 <= 0)
        {
            wired.Invoke();
            return;
        }

        int current = timesDisabled;
        this.After(delayTime_5_3, trigger =>
        {
            if (trigger.timesDisabled == current)
                wired.Invoke();
        });
    }
}
