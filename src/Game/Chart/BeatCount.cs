namespace LanternBeat.Chart;

/// <summary>Counts steps, which are quarters of a beat, or beats over the tempos of a song.</summary>
/// <param name="seconds">Of one unit at a tempo of 1.</param>
/// <param name="start">Units counted when a span begins.</param>
/// <param name="end">Units counted when it ends.</param>
internal sealed class BeatCount(float seconds, Func<BPMInfo, int> start, Func<BPMInfo, int> end)
{
    public static readonly BeatCount Steps = new(15, span => span.curStepAtStartTime, span => span.curStepAtEndTime);
    public static readonly BeatCount Beats = new(60, span => span.curBeatAtStartTime, span => span.curBeatAtEndTime);

    /// <param name="spans">In the order of time.</param>
    /// <param name="time">Seconds.</param>
    /// <param name="bpm">For songs that keep their tempo.</param>
    public int At(List<BPMInfo>? spans, float time, int bpm)
    {
        for (int i = 0; i < spans?.Count; i++)
            if (spans[i].startTime <= time && time < spans[i].endTime)
                return start(spans[i]) + (int)((time - spans[i].startTime) * spans[i].beatBpm / seconds);
        return (int)(time * bpm / seconds);
    }

    /// <summary>Seconds; -1 without any tempo.</summary>
    public float TimeOf(List<BPMInfo> spans, float count)
    {
        if (spans.Count == 0)
            return -1;
        return spans.Find(span => start(span) <= count && count < end(span)) is { } span
            ? span.startTime + ((count - start(span)) * seconds / span.beatBpm)
            : count * seconds / spans[0].beatBpm;
    }
}
