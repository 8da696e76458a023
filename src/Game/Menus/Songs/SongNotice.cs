using Engine;

namespace LanternBeat.Menus;

/// <summary>A row between songs that says how to unlock the songs below it.</summary>
public sealed class SongNotice : ListCell;
