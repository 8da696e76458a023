using System.Collections;
using LanternBeat.Core;

namespace LanternBeat.Characters;

/// <summary>Knows all combo texts, the words and numbers shown for a hit, and which of them the player uses.</summary>
public sealed class SelectedComboTextResource : SelectedCosmetic<SelectedComboTextResource, ComboTextCollection, ComboTextResource>
{
    public ComboTextCollection ComboTextCollection => Current;

    protected override string Folder => "ComboTexts";

    protected override string CollectionName => "ComboTextResourceCollection";

    protected override string LogName => "COMBO TEXT COLLECTION";

    protected override string ConfiguredUrl => GameConfig.COMBO_TEXT_EFFECT_CLOUD_URL;

    protected override string InUseId => DataStores.Instance.ProfileStore.ComboTextInUse;

    protected override bool IsChanged => DataStores.Instance.ProfileStore.IsComboTextChanged;

    /// <summary>Yields the template in use, or nothing if it is the default one. Stop at the first result.</summary>
    public IEnumerator GetCustomComboText() => LoadInUse("combo text");
}
