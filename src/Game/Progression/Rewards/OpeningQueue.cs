using Engine;
using LanternBeat.Ads;
using LanternBeat.Core;
using LanternBeat.Gameplay;
using LanternBeat.Ui;

namespace LanternBeat.Progression;

/// <summary>What can open by itself on a menu, in the order of priority. Rewards come before all of these.</summary>
public enum Opening
{
    Lanterns,
    Draw,
    Rating,
}

/// <summary>
/// The queue for everything that opens by itself. Only one thing is open at a
/// time, and never over a play, a film, a loading screen or a message.
/// </summary>
public sealed class OpeningQueue : Singleton<OpeningQueue>
{
    // Pause after something was closed, so that the player sees the menu before the next thing opens.
    private const float RestSeconds = 0.4f;

    private readonly List<Entry> waiting = [];
    private readonly List<Component> holders = [];
    private SceneObject? shown;
    private float rest;

    /// <summary>Whether a popup could open now without disturbing anything.</summary>
    public static bool IsFree => GameStatic.ins is null && !SceneLoading.IsShown && !CommonPopup.ins.IsShown && !AdsManager.Instance.IsBusy && !Instance.IsHeld;

    /// <summary>Like <see cref="IsFree"/>, but also false while a reward is announced or something from this queue is open.</summary>
    public static bool IsQuiet => IsFree && Instance.shown.Alive()?.ActiveInScene != true && !RewardSystem.ins.IsAnnouncing;

    private bool IsHeld => holders.Exists(static c => c.Alive()?.Object.ActiveInScene == true);

    /// <summary>Opens something when its turn comes.</summary>
    /// <param name="owner">If it is destroyed before that, for example with its scene, nothing opens.</param>
    /// <param name="what">Decides on the priority.</param>
    /// <param name="open">
    /// Returns the object that it has opened, or null if there was nothing to open.
    /// The next entry waits until the object is inactive or destroyed.
    /// </param>
    public void Add(Component owner, Opening what, Func<SceneObject?> open) => waiting.Add(new(owner, what, open));

    /// <summary>Keeps everything closed while a screen is still showing its own animation. Ends when the screen is released or left.</summary>
    public void Hold(Component screen) => holders.Add(screen);

    public void Release(Component screen) => holders.RemoveAll(c => c == screen);

    protected override void OnUpdate()
    {
        // At once, or a scene that was left would stay in memory for as long as nothing can open.
        waiting.RemoveAll(static e => e.Owner.IsDestroyed);
        holders.RemoveAll(static c => c.IsDestroyed);
        shown = shown.Alive();
        if (waiting.Count == 0)
            return;
        if (!IsQuiet)
        {
            rest = RestSeconds;
            return;
        }

        if ((rest -= Time.Real) > 0)
            return;
        rest = RestSeconds;
        if (waiting.MinBy(static e => e.What) is not { } next)
            return;
        waiting.Remove(next);
        shown = next.Open();
    }

    private sealed record Entry(Component Owner, Opening What, Func<SceneObject?> Open);
}
