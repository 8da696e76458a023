namespace LanternBeat.Menus;

/// <summary>What the last song of a story's week has brought besides its own. The player has it already.</summary>
/// <param name="Week">That has ended.</param>
/// <param name="Score">Over its songs.</param>
/// <param name="Best">What that had to beat; 0 if there was nothing.</param>
/// <param name="Coins">For the week.</param>
/// <param name="Opened">Weeks that weren't open before.</param>
public sealed record WeekEnd(int Week, int Score, int Best, int Coins, IReadOnlyList<int> Opened);
