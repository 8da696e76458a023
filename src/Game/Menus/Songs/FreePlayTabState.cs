using LanternBeat.Core;

namespace LanternBeat.Menus;

/// <summary>How the player left the songs of a mode. Kept until the program ends.</summary>
public sealed class FreePlayTabState
{
    private static readonly Dictionary<GameMode, FreePlayTabState> States = [];

    private FreePlayTabState() { }

    public int tab { get; set; } = ListSongController.ALL_SONGS;

    /// <summary>Of the pack, if the tab is one.</summary>
    public string tabId { get; set; } = "";

    /// <summary>The first row in view.</summary>
    public int scrollIndex { get; set; }

    /// <summary>The chosen song, and the one that had been played last.</summary>
    public string songId { get; set; } = "";

    public string playedId { get; set; } = "";

    public static FreePlayTabState Of(GameMode mode)
    {
        if (!States.TryGetValue(mode, out var state))
            States[mode] = state = new();
        return state;
    }

    /// <summary>As in a program that has just begun.</summary>
    internal static void ForgetAll() => States.Clear();
}
