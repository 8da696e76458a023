using Engine;
using LanternBeat.Core;
using LanternBeat.Gameplay;
using LanternBeat.Ui;

namespace LanternBeat.Progression;

/// <summary>What opens by itself on a menu, first things first. Rewards come before all of them.</summary>
public enum Opening
{
    Lanterns,
    Draw,
    Rating,
}

/// <summary>One queue for all that opens by itself: one thing at a time, and none over a play, a cover or a message.</summary>
public sealed class OpeningQueue : Singleton<OpeningQueue>
{
    // Whoever has just closed something sees the menu before the next thing comes.
    private const float RestSeconds = 0.4f;

    private readonly List<Entry> waiting = [];
    private readonly List<Component> holders = [];
    private SceneObject? shown;
    private float rest;

    /// <summary>Nothing runs or covers the screen that a popup would disturb.</summary>
    public static bool IsFree => GameStatic.ins is null && !SceneLoading.IsShown && !CommonPopup.ins.IsShown && !Instance.IsHeld;

    private bool IsHeld => holders.Exists(static c => c.Alive()?.Object.ActiveInScene == true);

    /// <summary>Opens something when its turn has come.</summary>
    /// <param name="owner">When it is gone, with its scene, nothing opens.</param>
    /// <param name="what">Says whose turn comes first.</param>
    /// <param name="open">Returns what it has opened, or null if there was nothing to open. The next one waits until that sleeps or is destroyed.</param>
    public void Add(Component owner, Opening what, Func<SceneObject?> open) => waiting.Add(new(owner, what, open));

    /// <summary>Nothing opens over a screen that is still counting and stamping, until it is released or left.</summary>
    public void Hold(Component screen) => holders.Add(screen);

    public void Release(Component screen) => holders.RemoveAll(c => c == screen || c.IsDestroyed);

    protected override void OnUpdate()
    {
        if (waiting.Count == 0)
            return;
        if (!IsFree || shown.Alive()?.ActiveInScene == true || RewardSystem.ins.IsAnnouncing)
        {
            rest = RestSeconds;
            return;
        }

        if ((rest -= Time.Real) > 0)
            return;
        rest = RestSeconds;
        waiting.RemoveAll(static e => e.Owner.IsDestroyed);
        if (waiting.MinBy(static e => e.What) is not { } next)
            return;
        waiting.Remove(next);
        shown = next.Open();
    }

    private sealed record Entry(Component Owner, Opening What, Func<SceneObject?> Open);
}
