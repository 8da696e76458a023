namespace LanternBeat.Progression;

/// <summary>All draws.</summary>
public sealed class GachaMasterCollection
{
    public List<GachaMaster> listGachaMaster = [];
}
