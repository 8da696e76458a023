using System.Collections;
using LanternBeat.Core;

namespace LanternBeat.Characters;

/// <summary>What counts down before a song.</summary>
public sealed class SelectedCountDownStartGameResource : SelectedCosmetic<SelectedCountDownStartGameResource, CountDownStartGameCollection, CountDownStartGameResource>
{
    public CountDownStartGameCollection CountDownStartGameCollection => Current;

    protected override string Folder => "CountDownStartGame";

    protected override string CollectionName => "CountDownStartGameResourceCollection";

    protected override string LogName => "COUNT DOWN COLLECTION";

    protected override string ConfiguredUrl => GameConfig.COUNT_DOWN_START_GAME_CLOUD_URL;

    protected override string InUseId => DataStores.Instance.ProfileStore.CountdownInUse;

    protected override bool IsChanged => DataStores.Instance.ProfileStore.IsCountdownChanged;

    /// <summary>A routine that gives the template in use, or nothing if that is the usual one. Stop at the first result.</summary>
    public IEnumerator GetCountDownStartGame() => LoadInUse("countdown");
}
