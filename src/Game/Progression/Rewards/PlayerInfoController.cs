using LanternBeat.Core;
using LanternBeat.Ui;

namespace LanternBeat.Progression;

/// <summary>Knows every coin counter that can be seen, so that whoever changes the coins refreshes all of them.</summary>
public sealed class PlayerInfoController : Singleton<PlayerInfoController>
{
    private readonly List<PlayerInfo> counters = [];

    /// <summary>Coins that the player has, but that are still seen flying to the counter.</summary>
    public int OnTheWay { get; set; }

    /// <summary>Where coins can fly to. That of a popup came last, and lies in front.</summary>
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

    /// <summary>There are too few.</summary>
    public void ShakeHeads()
    {
        foreach (var counter in counters)
            counter.Object.ShakeHead();
    }

    public void UpdatePlayerInfo() => UpdatePlayerCoin();
}
