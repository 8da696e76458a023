namespace ChartMaker;

/// <summary>Adds a second note to heavy notes, so that both thumbs play them together.</summary>
internal sealed class Doubles(Difficulty difficulty)
{
    private const int BarLine = 4;

    public List<ChartNote> Add(List<ChartNote> notes)
    {
        var all = new List<ChartNote>(notes);
        foreach (var note in notes.Where(note => note.Weight >= difficulty.Doubles))
        {
            // The lanes are mirrored at the bar line and side by side in the middle of a bar, so that the thumbs have to move.
            int lane = note.Weight == BarLine ? LanePicker.Lanes - 1 - note.Lane : (note.Lane + (LanePicker.Lanes / 2)) % LanePicker.Lanes;
            var partner = note with { Lane = lane };
            if (notes.TrueForAll(other => other == note || IsFarFrom(other, partner)) && Density.HasRoom(all, note.Time, difficulty.Density))
                all.Add(partner);
        }

        all.Sort((a, b) => a.Time.CompareTo(b.Time) is var order and not 0 ? order : a.Lane.CompareTo(b.Lane));
        return all;
    }

    private bool IsFarFrom(ChartNote other, ChartNote partner)
    {
        if (other.Lane / 2 != partner.Lane / 2)
            return true;
        return other.Time - partner.End >= difficulty.OtherLane || partner.Time - other.End >= difficulty.OtherLane;
    }
}
