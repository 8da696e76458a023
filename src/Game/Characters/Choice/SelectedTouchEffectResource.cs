using System.Collections;
using LanternBeat.Core;

namespace LanternBeat.Characters;

/// <summary>What flies up where a note is hit.</summary>
public sealed class SelectedTouchEffectResource : SelectedCosmetic<SelectedTouchEffectResource, TouchEffectCollection, TouchEffectResource>
{
    public TouchEffectCollection TouchEffectCollection => Current;

    protected override string Folder => "TouchEffects";

    protected override string CollectionName => "TouchEffectResourceCollection";

    protected override string LogName => "TOUCH EFFECT COLLECTION";

    protected override string ConfiguredUrl => GameConfig.TOUCH_EFFECT_CLOUD_URL;

    protected override string InUseId => DataStores.Instance.ProfileStore.TouchEffectInUse;

    protected override bool IsChanged => DataStores.Instance.ProfileStore.IsTouchEffectChanged;

    /// <summary>A routine that gives the template in use, or nothing if that is the usual one. Stop at the first result.</summary>
    public IEnumerator GetCustomTouchEffect() => LoadInUse("touch effect");
}
