using Engine;
using LanternBeat.Characters;
using LanternBeat.Core;

namespace LanternBeat.Menus;

/// <summary>An item that a list offers. Code refers to items and not to cells, because cells are reused for other items.</summary>
/// <param name="Id">Part of the preference keys that store what the player owns and uses.</param>
public sealed record SelectItem(string Id)
{
    /// <summary>Name shown to players.</summary>
    public string Name { get; init; } = "";

    /// <summary>Text on its cell.</summary>
    public string Caption { get; init; } = "";

    /// <summary>Text above the caption that says where the item comes from; may be empty.</summary>
    public string Heading { get; init; } = "";

    /// <summary>Text in the player's language.</summary>
    public string Description { get; init; } = "";

    public Picture? Icon { get; init; }

    /// <summary>What has to be downloaded; null for what is packed with the game.</summary>
    public CharacterResource? Resource { get; init; }

    /// <summary>Price; 0 if it isn't sold. Nothing is sold while the operator has switched coins off.</summary>
    public int Coins { get => GameConfig.IS_COIN_SYSTEM_ENABLED < 1 ? 0 : field; init; }

    /// <summary>Scene of the event that gives the item; empty if none does.</summary>
    public string EventId { get; init; } = "";

    public bool CanUnlockByAds { get; init; } = true;

    public bool IsPresent => Resource is null or { IsDownloaded: true };
}
