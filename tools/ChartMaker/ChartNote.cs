namespace ChartMaker;

/// <summary>A note that is to be played.</summary>
/// <param name="Time">Seconds.</param>
/// <param name="Hold">Seconds, or 0 for a tap.</param>
/// <param name="Pitch">As in MIDI.</param>
/// <param name="Weight">How much its moment counts in the bar.</param>
internal sealed record ChartNote(double Time, double Hold, int Pitch, int Weight)
{
    public int Lane { get; init; }

    public double End => Time + Hold;
}
