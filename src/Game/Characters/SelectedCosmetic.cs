using System.Collections;
using LanternBeat.Core;

namespace LanternBeat.Characters;

/// <summary>Knows the collection of one kind of cosmetics and which of them the player uses.</summary>
public abstract class SelectedCosmetic<TService, TCollection> : Singleton<TService>
    where TService : SelectedCosmetic<TService, TCollection>
    where TCollection : class, ICloudAssetObject, new()
{
    /// <summary>The one in use: packed, from the cache or downloaded.</summary>
    protected TCollection Current { get; private set; } = new();

    /// <summary>Asks the server for a newer collection. A routine; whatever happens, a collection is there afterwards.</summary>
    public IEnumerator DownloadCollectionCor()
    {
        yield break;
    }

    public void DeleteAllDownloadedAssetFiles()
    {
    }

    /// <summary>Gives the template of what the player uses, or nothing if that is the usual one.</summary>
    protected IEnumerator LoadInUse()
    {
        yield break;
    }
}
