namespace LanternBeat.Menus;

/// <summary>What the end of a story week has brought, besides the rewards of its last song. All of it is stored already.</summary>
/// <param name="Week">Number of the week that has ended.</param>
/// <param name="Score">Total of its songs.</param>
/// <param name="Best">The high score that <paramref name="Score"/> had to beat, or 0.</param>
/// <param name="Coins">Reward for the week.</param>
/// <param name="Opened">Numbers of the weeks that it has unlocked.</param>
/// <param name="IsStoryOver">Whether no song follows and all weeks are completed.</param>
public sealed record WeekEnd(int Week, int Score, int Best, int Coins, IReadOnlyList<int> Opened, bool IsStoryOver);
