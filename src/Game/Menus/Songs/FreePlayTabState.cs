using LanternBeat.Core;

namespace LanternBeat.Menus;

/// <summary>Remembers how the player left the song list of a mode, until the program ends.</summary>
public sealed class FreePlayTabState
{
    private static readonly RunValue<Dictionary<GameMode, FreePlayTabState>?> states = new(null);

    private FreePlayTabState() { }

    public int tab { get; set; } = ListSongController.ALL_SONGS;

    /// <summary>Id of the pack if the tab shows one, otherwise empty.</summary>
    public string tabId { get; set; } = "";

    /// <summary>Index of the first visible row.</summary>
    public int scrollIndex { get; set; }

    /// <summary>Ids of the chosen song and of the song played last.</summary>
    public string songId { get; set; } = "";

    public string playedId { get; set; } = "";

    /// <summary>Whether the chosen song was in view.</summary>
    public bool isChosenInView { get; set; }

    public static FreePlayTabState Of(GameMode mode)
    {
        var known = states.Value ??= [];
        if (!known.TryGetValue(mode, out var state))
            known[mode] = state = new();
        return state;
    }
}
