namespace ChartMaker;

/// <summary>What a chart may ask of two thumbs.</summary>
/// <param name="Name">As players know it.</param>
/// <param name="Suffix">Of its files.</param>
/// <param name="Speed">Factor on the scroll speed: dense notes need more room.</param>
/// <param name="Density">Most notes a second, over two seconds.</param>
/// <param name="Gap">Least seconds between notes.</param>
/// <param name="SameLane">Least seconds between taps of one thumb on one lane.</param>
/// <param name="OtherLane">Least seconds for a thumb to change its lane.</param>
/// <param name="Hold">Notes that are sung at least so long are held.</param>
/// <param name="Doubles">Weight in the bar from which notes are played with both thumbs; none above 4.</param>
/// <param name="Fills">Long notes and short rests are filled with taps.</param>
internal sealed record Difficulty(
    string Name, string Suffix, double Speed, double Density, double Gap, double SameLane, double OtherLane, double Hold, int Doubles, bool Fills)
{
    public static readonly Difficulty[] All =
    [
        new("easy", "-easy", 0.9, 2.5, 0.4, 0.4, 0.4, 0.8, 5, false),
        new("normal", "", 1, 4, 0.24, 0.24, 0.3, 0.7, 5, false),
        new("hard", "-hard", 1.15, 6, 0.14, 0.17, 0.24, 0.6, 4, false),
        new("hell", "-hell", 1.3, 9, 0.1, 0.13, 0.18, 0.55, 3, true),
    ];
}
