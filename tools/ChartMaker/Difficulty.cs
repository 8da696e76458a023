namespace ChartMaker;

/// <summary>What a chart may ask of two thumbs.</summary>
/// <param name="Name">As players know it.</param>
/// <param name="Suffix">Of its files.</param>
/// <param name="Speed">Factor on the scroll speed: dense notes need more room.</param>
/// <param name="Density">Most notes a second, over two seconds.</param>
/// <param name="Share">Of what is sung where it is densest; quiet songs stay quiet.</param>
/// <param name="Gap">Least seconds between notes.</param>
/// <param name="SameLane">Least seconds between taps of one thumb on one lane.</param>
/// <param name="OtherLane">Least seconds for a thumb to change its lane.</param>
/// <param name="Hold">Notes that are sung at least so many seconds are held.</param>
/// <param name="Doubles">Weight in the bar from which notes are played with both thumbs; none has 5.</param>
/// <param name="Fill">Beats between taps that fill long notes and short rests; 0 leaves them empty.</param>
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
