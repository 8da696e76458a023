/*
 * Polls one key each frame and, when it goes down, calls the listed triggers in list order.
 */
using Engine;

namespace LanternBeat.Ui;

/// <summary>Fires triggers when a key is pressed.</summary>
[ForStages]
public sealed class ButtonTrigger : Component
{
    public List<DoTrigger> listTrigger = [];
    public Key key = Key.A;

    protected override void OnUpdate()
    {
        if (!Input.WentDown(key))
            return;
        foreach (var trigger in listTrigger)
            trigger.Trigger();
    }
}
