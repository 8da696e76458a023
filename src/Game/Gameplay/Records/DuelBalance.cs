namespace LanternBeat.Gameplay;

/// <summary>The current state of a duel, for the screens that show it.</summary>
public interface IDuelGamePlay
{
    /// <summary>Plays the part of the song's own singer. This can be P1 or P2.</summary>
    IDuelPlayerStats FirstPlayer { get; }

    /// <summary>Plays the opponent's part.</summary>
    IDuelPlayerStats SecondPlayer { get; }

    DuelResult Leader { get; }
}

/// <summary>Counts the points of both players and knows who leads.</summary>
/// <param name="first">Plays the part of the song's own singer.</param>
/// <param name="second">Plays the opponent's part.</param>
public sealed class DuelBalance(DuelPlayerStats first, DuelPlayerStats second) : IDuelGamePlay
{
    public IDuelPlayerStats FirstPlayer => first;

    public IDuelPlayerStats SecondPlayer => second;

    public DuelResult Leader { get; private set; }

    public void AddToSideA(int units, TouchGrade grade) => first.AddJudgement(units, grade);

    public void AddMissToSideA() => first.AddMiss();

    public void AddToSideB(int units, TouchGrade grade) => second.AddJudgement(units, grade);

    public void AddMissToSideB() => second.AddMiss();

    public DuelResult UpdateLeader() => Leader = first.Score.CompareTo(second.Score) switch
    {
        0 => DuelResult.Draw,
        > 0 => DuelResult.FirstPlayerWin,
        _ => DuelResult.SecondPlayerWin,
    };
}
