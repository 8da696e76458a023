using Engine;
using LanternBeat.Chart;
using LanternBeat.Core;

namespace LanternBeat.Gameplay;

/// <summary>Thins out dense runs of notes with the same tag, for the lower difficulties.</summary>
internal sealed class DenseNotes
{
    private const int LargestGroup = 4;

    // Reused, because notes are also prepared in the middle of a song, where nothing should be allocated.
    private readonly List<BoxBaseData> candidates = [];
    private readonly List<BoxBaseData> group = [];
    private readonly List<int> nextOfTag = [];
    private readonly Dictionary<string, int> lastOfTag = [];

    /// <summary>Keeps two notes of every group of three or four, and leaves out the others.</summary>
    /// <param name="chart">Its notes must be sorted by start time.</param>
    /// <param name="isPlayerSide">The side that the user plays, as in <see cref="BoxBaseData.mustHitSection"/>.</param>
    public void Combine(LevelData chart, bool isPlayerSide)
    {
        candidates.Clear();
        foreach (var note in chart.boxes)
            if (!note.isGenerate && note.mustHitSection == isPlayerSide)
                candidates.Add(note);
        LinkTags();

        for (int i = 0; i < candidates.Count; i++)
            if (candidates[i] is { isSkip: false, isCombineNote: false } first)
                CombineFrom(i, first.start_time + (60 / chart.BpmByTime(first.start_time) * GameConfig.NUM_BEAT_COMBINE_NOTE));
    }

    private void LinkTags()
    {
        nextOfTag.Clear();
        lastOfTag.Clear();
        for (int i = 0; i < candidates.Count; i++)
        {
            nextOfTag.Add(candidates.Count);
            if (lastOfTag.TryGetValue(candidates[i].note_tag, out int before))
                nextOfTag[before] = i;
            lastOfTag[candidates[i].note_tag] = i;
        }
    }

    private void CombineFrom(int index, float end)
    {
        group.Clear();
        int found = 0;
        for (int i = index; i < candidates.Count && found < LargestGroup && candidates[i].start_time <= end; i = nextOfTag[i], found++)
            if (!candidates[i].isSkip)
                group.Add(candidates[i]);

        if (group.Count < 3)
            return;
        int keepA = Dice.Next(2), keepB = Dice.Range(2, group.Count);
        if (PlayerProgressStore.IsDebugMode)
            DebugLogger.Log($"There are {group.Count} boxes at same row, keep box {keepA} {keepB}");
        for (int i = 0; i < group.Count; i++)
        {
            group[i].isSkip = i != keepA && i != keepB;
            group[i].isCombineNote = true;
        }
    }
}
