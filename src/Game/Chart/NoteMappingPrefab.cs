using Engine;

namespace LanternBeat.Chart;

/// <summary>Rule that gives the notes it matches another look.</summary>
public sealed class NoteMappingPrefab : NoteMappingEntry
{
    public SceneObject? noteObject;
    public SceneObject? noteObjectLong;

    /// <summary>Whether held notes look like short ones.</summary>
    public bool isShortNoteOnly;

    public SceneObject? GetNoteObject(bool isLong) => isShortNoteOnly || !isLong ? noteObject : noteObjectLong;
}
