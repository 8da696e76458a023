using System.Collections;
using Engine;

namespace LanternBeat.Core;

public static class DelayUtil
{
    /// <summary>A routine for the caller to start.</summary>
    /// <param name="seconds">Of scaled game time.</param>
    /// <param name="action">What to do then.</param>
    public static IEnumerator DelayAction(float seconds, Action? action)
    {
        yield return Wait.Seconds(seconds);
        action?.Invoke();
    }
}
