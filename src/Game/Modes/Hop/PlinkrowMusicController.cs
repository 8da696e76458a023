using LanternBeat.Chart;
using LanternBeat.Content;
using LanternBeat.Gameplay;

namespace Plinkrow;

/// <summary>Hands out the notes of both sides: one after another to the rafts, the others' when they are due.</summary>
public sealed class PlinkrowMusicController : MusicController
{
    private int currentOpNoteIndex;

    private List<PlinkrowNote> Notes => ((PlinkrowLevelData)levelData).listNotesData;

    public override void LoadLevelData(Song song)
    {
        levelData ??= Object.Add<PlinkrowLevelData>();
        base.LoadLevelData(song);
    }

    /// <summary>No notes come on a field.</summary>
    public override BoxBaseData? GetNextNote(float time) => null;

    /// <summary>Takes the next note of a side.</summary>
    public PlinkrowNote? GetNextNote(bool mustHit)
    {
        var next = GetNextNoteTemp(mustHit);
        currentNoteIndex++;
        return next;
    }

    /// <summary>The next note of a side stays where it is.</summary>
    public PlinkrowNote? GetNextNoteTemp(bool mustHit)
    {
        while (currentNoteIndex < Notes.Count && Notes[currentNoteIndex].mustHit != mustHit)
            currentNoteIndex++;
        return currentNoteIndex < Notes.Count ? Notes[currentNoteIndex] : null;
    }

    /// <summary>Takes the next note of the side that isn't played, if its time has come.</summary>
    public PlinkrowNote? GetOpNoteByTime(float time, bool mustHit)
    {
        while (currentOpNoteIndex < Notes.Count && Notes[currentOpNoteIndex].mustHit == mustHit)
            currentOpNoteIndex++;
        return currentOpNoteIndex < Notes.Count && Notes[currentOpNoteIndex].time <= time ? Notes[currentOpNoteIndex++] : null;
    }

    public override void SkipNoteToTime(float time) => DebugSeekNoteToTime(time);

    public override void DebugSeekNoteToTime(float time) => ((PlinkrowGameController)gameController).gameManager.Replay();

    /// <summary>What begins from a time of the chart on comes next.</summary>
    public void GoTo(float time)
    {
        int first = Notes.FindIndex(note => note.time >= time);
        currentNoteIndex = currentOpNoteIndex = first >= 0 ? first : Notes.Count;
    }
}
