/*
 * Serves touch effects through SelectedCosmetic; only the base class can replace the collection.
 */
using System.Collections;

namespace LanternBeat.Characters;

public sealed class SelectedTouchEffectResource : SelectedCosmetic<SelectedTouchEffectResource, TouchEffectCollection>
{
    public TouchEffectCollection TouchEffectCollection => Current;

    public IEnumerator GetCustomTouchEffect() => LoadInUse();
}
