namespace LanternBeat.Gameplay;

/// <summary>Who is ahead in a duel.</summary>
public enum DuelResult
{
    Draw,
    FirstPlayerWin,
    SecondPlayerWin,
}
