using Engine;
using LanternBeat.Core;

namespace LanternBeat.Ui;

/// <summary>Returns objects to their pools after a delay, even if whatever used them is gone by then.</summary>
public sealed class PoolReturns : SingletonComponent<PoolReturns>
{
    private readonly List<DelayedRelease> releases = [];

    /// <summary>Allocates nothing, because effects call it all the time during a play.</summary>
    internal void ReleaseLater(SceneObjectPool pool, SceneObject item, int handOut, float seconds) =>
        releases.Add(new(pool, item, handOut, seconds));

    protected override void OnUpdate()
    {
        for (int i = releases.Count - 1; i >= 0; i--)
        {
            var next = releases[i] with { Seconds = releases[i].Seconds - Time.Delta };
            releases[i] = next;
            if (next.Seconds > 0)
                continue;
            releases.RemoveAt(i);
            next.Pool.ReleaseIfStill(next.Item, next.HandOut);
        }
    }

    private readonly record struct DelayedRelease(SceneObjectPool Pool, SceneObject Item, int HandOut, float Seconds);
}
