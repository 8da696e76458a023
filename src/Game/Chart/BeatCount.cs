namespace LanternBeat.Chart;

/// <summary>Converts between seconds and steps (quarters of a beat) or beats, across the tempo changes of a song.</summary>
/// <param name="seconds">Seconds that one unit lasts at a tempo of 1.</param>
/// <param name="start">Units counted at the start of a span.</param>
/// <param name="end">Units counted at the end of a span.</param>
internal sealed class BeatCount(float seconds, Func<BPMInfo, int> start, Func<BPMInfo, int> end)
{
    public static readonly BeatCount Steps = new(15, span => span.curStepAtStartTime, span => span.curStepAtEndTime);
    public static readonly BeatCount Beats = new(60, span => span.curBeatAtStartTime, span => span.curBeatAtEndTime);

    /// <summary>Returns the number of whole units at a time in seconds.</summary>
    /// <param name="spans">Tempo spans, in the order of time.</param>
    /// <param name="bpm">Tempo to use where there is no span, as in songs that keep their tempo.</param>
    public int At(List<BPMInfo>? spans, float time, int bpm)
    {
        for (int i = 0; i < spans?.Count; i++)
            if (spans[i].startTime <= time && time < spans[i].endTime)
                return start(spans[i]) + (int)((time - spans[i].startTime) * spans[i].beatBpm / seconds);
        return (int)(time * bpm / seconds);
    }

    /// <summary>Returns the time in seconds at which a unit begins; -1 if there are no spans.</summary>
    public float TimeOf(List<BPMInfo> spans, float count)
    {
        if (spans.Count == 0)
            return -1;
        return spans.Find(span => start(span) <= count && count < end(span)) is { } span
            ? span.startTime + ((count - start(span)) * seconds / span.beatBpm)
            : count * seconds / spans[0].beatBpm;
    }
}
