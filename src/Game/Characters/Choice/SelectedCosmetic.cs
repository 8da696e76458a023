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

    /// <summary>Newest collection on this device, packed or downloaded.</summary>
    protected TCollection Current => current ??= Resources.Load<TCollection>($"{Folder}/{CollectionName}") ?? new();

    /// <summary>Ids of everything that can be chosen.</summary>
    public IEnumerable<string> Ids => Current.Collection.Select(static resource => resource.Id);

    /// <summary>Where the template in use is loaded from.</summary>
    internal string Source => FindInUse()?.Source ?? InUseId;

    /// <summary>Folder of the collection and its items among the assets.</summary>
    protected abstract string Folder { get; }

    /// <summary>Name of the collection, among the assets and on the content server.</summary>
    protected abstract string CollectionName { get; }

    /// <summary>Name of the collection in the log.</summary>
    protected abstract string LogName { get; }

    /// <summary>Configured address of the collection. If it is empty, the collection's own address is used.</summary>
    protected abstract string ConfiguredUrl { get; }

    protected abstract string InUseId { get; }

    /// <summary>Whether the player uses another one than the default.</summary>
    protected abstract bool IsChanged { get; }

    private string Url => ConfiguredUrl.Length > 0 ? ConfiguredUrl : Current.CloudAssetUrl;

    /// <summary>Downloads a newer collection, if the server has one. If that fails, the old one stays. A routine.</summary>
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

    /// <summary>Yields the template in use, or nothing if it is the default one.</summary>
    /// <param name="kind">Name of the kind in the log.</param>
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
