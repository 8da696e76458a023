using System.Collections;
using LanternBeat.Core;

namespace LanternBeat.Characters;

/// <summary>Health bars.</summary>
public sealed class SelectedHealthBarResource : SelectedCosmetic<SelectedHealthBarResource, HealthBarCollection, CustomObjectResource>
{
    public HealthBarCollection HealthBarCollection => Current;

    protected override string Folder => "HealthBars";

    protected override string CollectionName => "HealthBarResourceCollection";

    protected override string LogName => "HEALTH BAR";

    protected override string ConfiguredUrl => GameConfig.HEALTHBAR_CLOUD_URL;

    protected override string InUseId => DataStores.Instance.ProfileStore.HealthBarInUse;

    protected override bool IsChanged => DataStores.Instance.ProfileStore.IsHealthBarChanged;

    /// <summary>A routine that gives the template in use, or nothing if that is the usual one. Stop at the first result.</summary>
    public IEnumerator GetCustomHealthBar() => LoadInUse("healthbar");
}
