using Engine;
using LanternBeat.Core;

namespace LanternBeat.Menus;

/// <summary>A song in a list.</summary>
public class SongUI : ListCell
{
    /// <summary>What it is played in.</summary>
    public GameMode gameMode;
}
