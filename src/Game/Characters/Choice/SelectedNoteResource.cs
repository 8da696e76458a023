using System.Collections;
using Engine;
using LanternBeat.Content;
using LanternBeat.Core;

namespace LanternBeat.Characters;

/// <summary>Knows all note themes, the looks of notes and drums, and which of them the player uses.</summary>
public sealed class SelectedNoteResource : SelectedCosmetic<SelectedNoteResource, ListNoteResourceCollection, NoteThemeDataResource>
{
    public ListNoteResourceCollection NoteCollection => Current;

    protected override string Folder => "Notes";

    protected override string CollectionName => nameof(ListNoteResourceCollection);

    protected override string LogName => "NOTE THEME COLLECTION";

    protected override string ConfiguredUrl => GameConfig.NOTE_CLOUD_URL;

    protected override string InUseId => DataStores.Instance.ProfileStore.NoteInUse;

    protected override bool IsChanged => DataStores.Instance.ProfileStore.IsNoteChanged;

    /// <summary>Yields the template in use, or nothing if it is the default one. Stop at the first result.</summary>
    public IEnumerator GetInUseNote() => LoadInUse("note");

    /// <summary>Loads packed themes by their id alone, because they don't need an entry in the collection.</summary>
    protected override IEnumerator LoadInUse(string kind)
    {
        if (!IsChanged)
            yield break;
        var record = FindInUse();
        DebugLogger.Log($"Use {kind}: {InUseId}, {record?.cloudAssetUrl}");
        var loading = string.IsNullOrEmpty(record?.cloudAssetUrl) ? new ResourcesSourceLoader($"{Folder}/{InUseId}").LoadObject() : record.Load(this);
        foreach (object? value in loading)
        {
            if (value is ResourceLoadResult { LoadedObject: { } loaded })
                DebugLogger.Log($"LOAD CUSTOM NOTE: {loaded.GetType().Name}");
            yield return value;
        }
    }
}
