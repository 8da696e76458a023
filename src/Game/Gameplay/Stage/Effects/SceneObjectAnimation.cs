using System.Numerics;
using Engine;
using LanternBeat.Core;

namespace LanternBeat.Gameplay;

/// <summary>Turns its object. Angles, seconds and repetitions are written as <c>0,0,360:2:-1</c>: a full turn in two seconds, for ever.</summary>
[ForStages]
public sealed class SceneObjectAnimation : Component
{
    private LogicTrigger? trigger;

    /// <summary>Sets the trigger that fires after every turn.</summary>
    public void SetLogicTrigger(LogicTrigger trigger) => this.trigger = trigger;

    public void RotateObject(string how) => Turn(how, Vector3.Zero);

    /// <summary>Adds the angles to the current rotation.</summary>
    public void RotateObjectByValue(string how) => Turn(how, Object.LocalRotation);

    private void Turn(string how, Vector3 from)
    {
        string[] parts = how.Split(':');
        float[] numbers = [.. string.Join(',', parts).Split(',').Select(static n => CommonUtil.ParseNumber(n) ?? float.NaN)];
        if (numbers.Length != 5 || Array.Exists(numbers, float.IsNaN))
        {
            Log.Error($"{this} can't turn by '{how}'.");
            return;
        }

        int loops = (int)numbers[4];
        Object.TurnTo(from + new Vector3(numbers[0], numbers[1], numbers[2]), numbers[3], Ease.Linear, () => trigger?.Trigger())
            .Repeat(loops < 0 ? Tween.Forever : Math.Max(0, loops - 1), each: () => trigger?.Trigger());
    }
}
