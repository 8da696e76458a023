using Engine;

namespace LanternBeat.Menus;

/// <summary>A line between songs that says how those below it are opened.</summary>
public sealed class SongNotice : ListCell;
