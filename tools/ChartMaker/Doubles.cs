namespace ChartMaker;

/// <summary>Lets both thumbs play the heavy notes together.</summary>
internal sealed class Doubles(Difficulty difficulty)
{
    public List<ChartNote> Add(List<ChartNote> notes)
    {
        var all = new List<ChartNote>(notes);
        foreach (var note in notes.Where(note => note.Weight >= difficulty.Doubles))
        {
            var partner = note with { Lane = LanePicker.Lanes - 1 - note.Lane };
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
