using LanternBeat.Core;
using LanternBeat.Ui;

namespace LanternBeat.Progression;

/// <summary>Knows all coin counters, so that they can be updated together when the coins change.</summary>
public sealed class PlayerInfoController : Singleton<PlayerInfoController>
{
    private readonly List<PlayerInfo> counters = [];

    /// <summary>Coins that the player owns, but that are still flying to the counter.</summary>
    public int OnTheWay { get; set; }

    /// <summary>The visible counter to which coins fly, or null. If a popup has one, it comes last and lies in front.</summary>
    public PlayerInfo? Seen => counters.FindLast(static c => c.Object.ActiveInScene);

    public void Register(PlayerInfo counter)
    {
        if (!counters.Contains(counter))
            counters.Add(counter);
    }

    public void Unregister(PlayerInfo counter) => counters.Remove(counter);

    public void UpdatePlayerCoin()
    {
        foreach (var counter in counters)
            counter.UpdateCoinInfo();
    }

    /// <summary>Shakes the counters to show that there are too few coins.</summary>
    public void ShakeHeads()
    {
        foreach (var counter in counters)
            counter.Object.ShakeHead();
    }

    public void UpdatePlayerInfo() => UpdatePlayerCoin();
}
