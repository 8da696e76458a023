/*
 * Rebuilds the row of landings after the base class has processed the chart or applied an end
 * time: OneHand marks notes to skip, and the rest are split, sorted and linked.
 */
using LanternBeat.Chart;
using LanternBeat.Gameplay;
using LanternBeat.Modes;

namespace Plinkrow;

/// <summary>Turns a chart into a row of landings for one hand.</summary>
public sealed class PlinkrowLevelData : LevelData
{
    private const float Rounding = 0.001f;

    private bool isSwapped;

    /// <summary>Notes of both sides, sorted by time.</summary>
    public List<PlinkrowNote> listNotesData = [];

    public override void ProcessData()
    {
        base.ProcessData();
        ChooseLandings();
    }

    public override void EndAt(float time)
    {
        base.EndAt(time);
        ChooseLandings();
    }

    /// <summary>Exchanges the sides.</summary>
    public void SwapData()
    {
        isSwapped = !isSwapped;
        Swap();
    }

    private void ChooseLandings()
    {
        OneHand.Choose(boxes);
        // Sorting follows splitting because pieces of a long note can fall between notes of the
        // other side.
        listNotesData = [.. boxes.Where(note => !note.isSkip).SelectMany(Split).OrderBy(note => note.time)];
        for (int i = 1; i < listNotesData.Count; i++)
            (listNotesData[i].previous, listNotesData[i - 1].next) = (listNotesData[i - 1], listNotesData[i]);
        numNote = listNotesData.Count;
        // The new notes carry the chart's sides again, so an earlier exchange is repeated without
        // flipping the flag.
        if (isSwapped)
            Swap();
    }

    private void Swap() => listNotesData.ForEach(static note => note.mustHit = !note.mustHit);

    private static IEnumerable<PlinkrowNote> Split(BoxBaseData note)
    {
        // Rounding keeps a length just short of a whole step from losing a piece. 2.5 steps give 2
        // pieces; 1.9 or 0 give 1.
        int steps = (int)((note.length + Rounding) / LevelGenTable.LongNotePieceStep), pieces = steps >= 2 ? steps : 1;
        return Enumerable.Range(0, pieces).Select(i => new PlinkrowNote(note, i, pieces));
    }
}
