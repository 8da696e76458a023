using Engine;

namespace LanternBeat.Online;

/// <summary>A quiet line below the rows of a leaderboard. Its text is in the template.</summary>
public sealed class BoardNote : ListCell;
