using Engine;

namespace LanternBeat.Chart;

/// <summary>The looks of the notes it matches.</summary>
public sealed class NoteMappingPrefab : NoteMappingEntry
{
    public SceneObject? noteObject;
    public SceneObject? noteObjectLong;

    /// <summary>Held notes look like short ones.</summary>
    public bool isShortNoteOnly;

    public SceneObject? GetNoteObject(bool isLong) => isShortNoteOnly || !isLong ? noteObject : noteObjectLong;
}
