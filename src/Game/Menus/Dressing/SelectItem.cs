using Engine;
using LanternBeat.Characters;

namespace LanternBeat.Menus;

/// <summary>Something that a list offers. Cells are used again for other items, so what is bought and used is this.</summary>
/// <param name="Id">Part of the keys under which it is stored.</param>
public sealed record SelectItem(string Id)
{
    /// <summary>As players read it.</summary>
    public string Name { get; init; } = "";

    /// <summary>On its cell.</summary>
    public string Caption { get; init; } = "";

    /// <summary>In the player's language.</summary>
    public string Description { get; init; } = "";

    public Picture? Icon { get; init; }

    /// <summary>Where it comes from; null for what is packed with the game.</summary>
    public CharacterResource? Resource { get; init; }

    /// <summary>0 if it isn't sold.</summary>
    public int Coins { get; init; }

    /// <summary>The scene of the event that gives it.</summary>
    public string EventId { get; init; } = "";

    public bool CanUnlockByAds { get; init; } = true;

    public bool IsPresent => Resource is null or { IsDownloaded: true };
}
