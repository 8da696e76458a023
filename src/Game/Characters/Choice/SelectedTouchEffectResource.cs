using System.Collections;
using LanternBeat.Core;

namespace LanternBeat.Characters;

/// <summary>Knows all effects that fly up where a note is hit, and which of them the player uses.</summary>
public sealed class SelectedTouchEffectResource : SelectedCosmetic<SelectedTouchEffectResource, TouchEffectCollection, TouchEffectResource>
{
    public TouchEffectCollection TouchEffectCollection => Current;

    protected override string Folder => "TouchEffects";

    protected override string CollectionName => "TouchEffectResourceCollection";

    protected override string LogName => "TOUCH EFFECT COLLECTION";

    protected override string ConfiguredUrl => GameConfig.TOUCH_EFFECT_CLOUD_URL;

    protected override string InUseId => DataStores.Instance.ProfileStore.TouchEffectInUse;

    protected override bool IsChanged => DataStores.Instance.ProfileStore.IsTouchEffectChanged;

    /// <summary>Yields the template in use, or nothing if it is the default one. Stop at the first result.</summary>
    public IEnumerator GetCustomTouchEffect() => LoadInUse("touch effect");
}
