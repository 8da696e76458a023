/*
 * Serves health bars through SelectedCosmetic, which owns the collection and the loading routine.
 */
using System.Collections;

namespace LanternBeat.Characters;

public sealed class SelectedHealthBarResource : SelectedCosmetic<SelectedHealthBarResource, HealthBarCollection>
{
    public HealthBarCollection HealthBarCollection => Current;

    public IEnumerator GetCustomHealthBar() => LoadInUse();
}
