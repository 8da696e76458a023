using System.Collections;
using Engine;
using LanternBeat.Core;

namespace LanternBeat.Characters;

/// <summary>Knows the collection of one kind of cosmetics and which of them the player uses.</summary>
public abstract class SelectedCosmetic<TService, TCollection, TResource> : Singleton<TService>
    where TService : SelectedCosmetic<TService, TCollection, TResource>
    where TCollection : class, ICloudAssetObject, ICustomObjectCollection<TResource>, new()
    where TResource : CustomObjectResource
{
    private TCollection? current;

    /// <summary>The newest on this device: packed, or once downloaded.</summary>
    protected TCollection Current => current ??= Resources.Load<TCollection>($"{Folder}/{CollectionName}") ?? new();

    /// <summary>Of all that can be chosen.</summary>
    public IEnumerable<string> Ids => Current.Collection.Select(static resource => resource.Id);

    /// <summary>Of the packed collection and its items.</summary>
    protected abstract string Folder { get; }

    /// <summary>Also what it is called on the content server.</summary>
    protected abstract string CollectionName { get; }

    /// <summary>For the log.</summary>
    protected abstract string LogName { get; }

    /// <summary>Empty: the collection's own address.</summary>
    protected abstract string ConfiguredUrl { get; }

    protected abstract string InUseId { get; }

    /// <summary>The player uses another than the usual one.</summary>
    protected abstract bool IsChanged { get; }

    private string Url => ConfiguredUrl.Length > 0 ? ConfiguredUrl : Current.CloudAssetUrl;

    /// <summary>Asks the server for a newer collection. A routine; whatever happens, a collection is there afterwards.</summary>
    public IEnumerator DownloadCollectionCor()
    {
        DebugLogger.Log($"START DOWNLOAD {LogName} FROM SERVER: {Url}");
        return CloudAssetLoader.Download<TCollection>(CollectionName, Url, Take);
    }

    public void DeleteAllDownloadedAssetFiles()
    {
        foreach (var resource in Current.Collection)
            resource.DeleteDownloadedFiles();
        CloudAssetLoader.DeleteDownloaded(Url);
    }

    protected override void Initialize() => LoadCollectionFromCache();

    protected TResource? FindInUse() => Current.Collection.Find(r => string.Equals(r.Id, InUseId, StringComparison.OrdinalIgnoreCase));

    /// <summary>Gives the template of what the player uses, or nothing if that is the usual one.</summary>
    /// <param name="kind">For the log.</param>
    protected virtual IEnumerator LoadInUse(string kind)
    {
        if (!IsChanged)
            yield break;
        DebugLogger.Log($"Use {kind}: {InUseId}");
        if ((FindInUse() ?? Resources.Load<TResource>($"{Folder}/items/{InUseId}")) is not { } resource)
            yield break;
        foreach (object? value in resource.Load(this))
            yield return value;
    }

    private void LoadCollectionFromCache()
    {
        DebugLogger.Log($"START LOAD {LogName} FROM CACHE: {Url}");
        StartRoutine(CloudAssetLoader.LoadFromCache<TCollection>(CollectionName, Url, Take));
    }

    private void Take(TCollection newer) => current = newer;
}
