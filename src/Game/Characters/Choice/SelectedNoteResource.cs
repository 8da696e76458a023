using System.Collections;
using Engine;
using LanternBeat.Content;
using LanternBeat.Core;

namespace LanternBeat.Characters;

/// <summary>How notes and drums look.</summary>
public sealed class SelectedNoteResource : SelectedCosmetic<SelectedNoteResource, ListNoteResourceCollection, NoteThemeDataResource>
{
    public ListNoteResourceCollection NoteCollection => Current;

    protected override string Folder => "Notes";

    protected override string CollectionName => nameof(ListNoteResourceCollection);

    protected override string LogName => "NOTE THEME COLLECTION";

    protected override string ConfiguredUrl => GameConfig.NOTE_CLOUD_URL;

    protected override string InUseId => DataStores.Instance.ProfileStore.NoteInUse;

    protected override bool IsChanged => DataStores.Instance.ProfileStore.IsNoteChanged;

    /// <summary>A routine that gives the template in use, or nothing if that is the usual one. Stop at the first result.</summary>
    public IEnumerator GetInUseNote() => LoadInUse("note");

    /// <summary>Themes are templates of their own, so a packed one needs no record.</summary>
    protected override IEnumerator LoadInUse(string kind)
    {
        if (!IsChanged)
            yield break;
        var record = FindInUse();
        DebugLogger.Log($"Use {kind}: {InUseId}, {record?.cloudAssetUrl}");
        var loading = string.IsNullOrEmpty(record?.cloudAssetUrl) ? new ResourcesSourceLoader($"{Folder}/{InUseId}").LoadObject() : record.Load(this);
        foreach (object? value in loading)
            yield return value;
    }
}
