/*
 * Holds the note themes in one list and lets list screens and cloud loading reach it through
 * properties that read and write the public fields directly, without copies.
 */
using System.Text.Json.Serialization;

namespace LanternBeat.Characters;

/// <summary>All note themes.</summary>
public sealed class ListNoteResourceCollection : ICloudAssetObject, ICustomObjectCollection<NoteThemeDataResource>
{
    public List<NoteThemeDataResource> listNotesThemeData = [];
    public string cloudAssetUrl = "";
    public List<CloudAssetItem> cloudAssetItems = [];

    [JsonIgnore]
    public List<NoteThemeDataResource> Collection
    {
        get => listNotesThemeData;
        set => listNotesThemeData = value;
    }

    /// <summary>
    /// Comes from the class name, not from data, so every instance has the same id and renaming the
    /// class changes it.
    /// </summary>
    [JsonIgnore]
    public string Id => nameof(ListNoteResourceCollection);

    [JsonIgnore]
    public string CloudAssetUrl
    {
        get => cloudAssetUrl;
        set => cloudAssetUrl = value;
    }

    [JsonIgnore]
    public List<CloudAssetItem> CloudAssetItems
    {
        get => cloudAssetItems;
        set => cloudAssetItems = value;
    }
}
