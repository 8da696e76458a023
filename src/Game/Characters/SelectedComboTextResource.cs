/*
 * Applies SelectedCosmetic to combo texts, passing on its Current collection and its LoadInUse
 * routine.
 */
using System.Collections;

namespace LanternBeat.Characters;

public sealed class SelectedComboTextResource : SelectedCosmetic<SelectedComboTextResource, ComboTextCollection>
{
    public ComboTextCollection ComboTextCollection => Current;

    public IEnumerator GetCustomComboText() => LoadInUse();
}
