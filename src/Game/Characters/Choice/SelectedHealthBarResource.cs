using System.Collections;
using LanternBeat.Core;

namespace LanternBeat.Characters;

/// <summary>Knows all health bars, and which of them the player uses.</summary>
public sealed class SelectedHealthBarResource : SelectedCosmetic<SelectedHealthBarResource, HealthBarCollection, CustomObjectResource>
{
    public HealthBarCollection HealthBarCollection => Current;

    protected override string Folder => "HealthBars";

    protected override string CollectionName => "HealthBarResourceCollection";

    protected override string LogName => "HEALTH BAR";

    protected override string ConfiguredUrl => GameConfig.HEALTHBAR_CLOUD_URL;

    protected override string InUseId => DataStores.Instance.ProfileStore.HealthBarInUse;

    protected override bool IsChanged => DataStores.Instance.ProfileStore.IsHealthBarChanged;

    /// <summary>Yields the template in use, or nothing if it is the default one. Stop at the first result.</summary>
    public IEnumerator GetCustomHealthBar() => LoadInUse("healthbar");
}
