namespace ChartMaker;

/// <summary>Note of a chart.</summary>
/// <param name="Time">In seconds.</param>
/// <param name="Hold">In seconds; 0 for a tap.</param>
/// <param name="Pitch">As a MIDI number.</param>
/// <param name="Weight">Weight of its moment in the bar.</param>
internal sealed record ChartNote(double Time, double Hold, int Pitch, int Weight)
{
    public int Lane { get; init; }

    public double End => Time + Hold;
}
