using System.Collections;
using LanternBeat.Core;

namespace LanternBeat.Characters;

/// <summary>Knows all countdowns that start a song, and which of them the player uses.</summary>
public sealed class SelectedCountDownStartGameResource : SelectedCosmetic<SelectedCountDownStartGameResource, CountDownStartGameCollection, CountDownStartGameResource>
{
    public CountDownStartGameCollection CountDownStartGameCollection => Current;

    protected override string Folder => "CountDownStartGame";

    protected override string CollectionName => "CountDownStartGameResourceCollection";

    protected override string LogName => "COUNT DOWN COLLECTION";

    protected override string ConfiguredUrl => GameConfig.COUNT_DOWN_START_GAME_CLOUD_URL;

    protected override string InUseId => DataStores.Instance.ProfileStore.CountdownInUse;

    protected override bool IsChanged => DataStores.Instance.ProfileStore.IsCountdownChanged;

    /// <summary>Yields the template in use, or nothing if it is the default one. Stop at the first result.</summary>
    public IEnumerator GetCountDownStartGame() => LoadInUse("countdown");
}
