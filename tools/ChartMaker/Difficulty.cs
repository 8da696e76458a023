namespace ChartMaker;

/// <summary>What a chart can demand of two thumbs.</summary>
/// <param name="Name">Name shown to players.</param>
/// <param name="Suffix">Suffix of the names of its files.</param>
/// <param name="Speed">Factor on the scroll speed. Dense notes need more room.</param>
/// <param name="Density">Largest number of notes per second, measured over two seconds.</param>
/// <param name="Share">Share of the densest singing that is played at most, so that quiet songs stay quiet.</param>
/// <param name="Gap">Shortest time between notes in seconds.</param>
/// <param name="SameLane">Shortest time in seconds between two taps of one thumb on the same lane.</param>
/// <param name="OtherLane">Shortest time in seconds that a thumb needs to change its lane.</param>
/// <param name="Hold">Notes that are sung for at least this many seconds are held.</param>
/// <param name="Doubles">Weight in the bar from which notes are played with both thumbs. 5 means never.</param>
/// <param name="Fill">Beats between the taps that are added to long notes and short rests; 0 adds none.</param>
internal sealed record Difficulty(
    string Name, string Suffix, double Speed, double Density, double Share, double Gap, double SameLane, double OtherLane, double Hold, int Doubles, double Fill)
{
    public static readonly Difficulty[] All =
    [
        new("easy", "-easy", 0.9, 2.5, 0.6, 0.34, 0.34, 0.34, 0.7, 5, 0),
        new("normal", "", 1, 4, 0.9, 0.145, 0.2, 0.25, 0.6, 5, 0),
        new("hard", "-hard", 1.15, 6.5, 2, 0.14, 0.17, 0.185, 0.6, 4, 1),
        new("hell", "-hell", 1.3, 9, 3, 0.1, 0.16, 0.145, 0.55, 3, 0.5),
    ];
}
