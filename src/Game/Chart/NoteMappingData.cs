using Engine;

namespace LanternBeat.Chart;

/// <summary>Rules by which a stage changes the notes of every chart that is played on it.</summary>
public sealed class NoteMappingData
{
    public const int ID_FOR_ALL_NOTE = -2;

    public List<NoteMappingItem> list = [];

    /// <summary>Rules that were added during a play. They come before those of <see cref="list"/>.</summary>
    public List<NoteMappingItem> listRuntime = [];

    public List<NoteMappingPrefab> listNotePrefab = [];

    /// <summary>Whether the player's notes of the second set of lanes move to the opponent.</summary>
    public bool isConvertPlayerToOpId4_7;

    /// <summary>Whether the opponent's notes of the second set of lanes move to the player.</summary>
    public bool isConvertOpToPlayerId4_7;

    /// <summary>Milliseconds by which the stage's chart is late.</summary>
    public float dataOffsetTime;

    public NoteMappingItem? FindItem(int noteId, string tag, bool isPlayerSide) =>
        First(listRuntime, noteId, tag, isPlayerSide) ?? First(list, noteId, tag, isPlayerSide);

    public NoteMappingPrefab? FindPrefab(int noteId, string tag, bool isPlayerSide) =>
        First(listNotePrefab, noteId, tag, isPlayerSide);

    public SceneObject? GetNoteObject(int noteId, string tag, bool isPlayerSide, bool isLong) =>
        FindPrefab(noteId, tag, isPlayerSide)?.GetNoteObject(isLong);

    /// <summary>Adds other rules for the rest of the play. They replace earlier rules for the same notes.</summary>
    public void Merge(NoteMappingData other)
    {
        listRuntime.RemoveAll(old => other.list.Exists(rule => (rule.id, rule.tag, rule.noteType) == (old.id, old.tag, old.noteType)));
        listRuntime.AddRange(other.list);
    }

    /// <summary>Moves a note of the second set of lanes to the other side, if the stage wants that.</summary>
    public void ConvertSide(BoxBaseData note)
    {
        if (note.note_id is >= 4 and <= 7 && (note.mustHitSection ? isConvertPlayerToOpId4_7 : isConvertOpToPlayerId4_7))
            note.mustHitSection = !note.mustHitSection;
    }

    // Runs for every note in the middle of a song, so it must not allocate.
    private static T? First<T>(List<T> entries, int noteId, string tag, bool isPlayerSide) where T : NoteMappingEntry
    {
        for (int i = 0; i < entries.Count; i++)
            if (entries[i].Matches(noteId, tag, isPlayerSide))
                return entries[i];
        return null;
    }
}
