using System.Collections;

namespace LanternBeat.Characters;

public sealed class SelectedNoteResource : SelectedCosmetic<SelectedNoteResource, ListNoteResourceCollection>
{
    public ListNoteResourceCollection NoteCollection => Current;

    /// <summary>Gives the template of the note theme in use, or nothing if that is the usual one.</summary>
    public IEnumerator GetInUseNote() => LoadInUse();

    /// <summary>The record of the theme in use, else the first; null if there is none.</summary>
    public NoteThemeDataResource? GetCustomNote() => Current.Collection.FirstOrDefault();
}
