using LanternBeat.Chart;
using LanternBeat.Content;
using LanternBeat.Gameplay;

namespace Plinkrow;

/// <summary>Hands out the notes of both sides: the player's as soon as their rafts are laid, the opponent's when they are due.</summary>
public sealed class PlinkrowMusicController : MusicController
{
    private int currentOpNoteIndex;

    private List<PlinkrowNote> Notes => ((PlinkrowLevelData)levelData).listNotesData;

    public override void LoadLevelData(Song song)
    {
        levelData ??= Object.Add<PlinkrowLevelData>();
        base.LoadLevelData(song);
    }

    /// <summary>Keeps the plain music player, as videos of stages aren't shown here.</summary>
    protected override void ChoosePlayer() { }

    /// <summary>Returns null, as no notes move on a field.</summary>
    public override BoxBaseData? GetNextNote(float time) => null;

    /// <summary>Takes the next note of a side. Returns null after the last one.</summary>
    public PlinkrowNote? GetNextNote(bool mustHit)
    {
        var next = GetNextNoteTemp(mustHit);
        currentNoteIndex++;
        return next;
    }

    /// <summary>Returns the next note of a side without taking it.</summary>
    public PlinkrowNote? GetNextNoteTemp(bool mustHit)
    {
        while (currentNoteIndex < Notes.Count && Notes[currentNoteIndex].mustHit != mustHit)
            currentNoteIndex++;
        return currentNoteIndex < Notes.Count ? Notes[currentNoteIndex] : null;
    }

    /// <summary>Returns how many notes of a side haven't been taken yet.</summary>
    public int CountNotes(bool mustHit) => Notes.Skip(currentNoteIndex).Count(note => note.mustHit == mustHit);

    /// <summary>Takes the next note of the side that isn't played. Returns null if it isn't due yet.</summary>
    public PlinkrowNote? GetOpNoteByTime(float time, bool mustHit)
    {
        while (currentOpNoteIndex < Notes.Count && Notes[currentOpNoteIndex].mustHit == mustHit)
            currentOpNoteIndex++;
        return currentOpNoteIndex < Notes.Count && Notes[currentOpNoteIndex].time <= time ? Notes[currentOpNoteIndex++] : null;
    }

    public override void SkipNoteToTime(float time) => DebugSeekNoteToTime(time);

    public override void DebugSeekNoteToTime(float time) => ((PlinkrowGameController)gameController).gameManager.Replay();

    /// <summary>Continues with the first note at or after a chart time.</summary>
    public void GoTo(float time)
    {
        int first = Notes.FindIndex(note => note.time >= time);
        currentNoteIndex = currentOpNoteIndex = first >= 0 ? first : Notes.Count;
    }
}
