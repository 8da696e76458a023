using System.Collections;
using LanternBeat.Core;

namespace LanternBeat.Characters;

/// <summary>The words and numbers of a hit.</summary>
public sealed class SelectedComboTextResource : SelectedCosmetic<SelectedComboTextResource, ComboTextCollection, ComboTextResource>
{
    public ComboTextCollection ComboTextCollection => Current;

    protected override string Folder => "ComboTexts";

    protected override string CollectionName => "ComboTextResourceCollection";

    protected override string LogName => "COMBO TEXT COLLECTION";

    protected override string ConfiguredUrl => GameConfig.COMBO_TEXT_EFFECT_CLOUD_URL;

    protected override string InUseId => DataStores.Instance.ProfileStore.ComboTextInUse;

    protected override bool IsChanged => DataStores.Instance.ProfileStore.IsComboTextChanged;

    /// <summary>A routine that gives the template in use, or nothing if that is the usual one. Stop at the first result.</summary>
    public IEnumerator GetCustomComboText() => LoadInUse("combo text");
}
