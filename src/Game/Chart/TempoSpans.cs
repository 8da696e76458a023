namespace LanternBeat.Chart;

/// <summary>Divides a song into spans at its changes of tempo.</summary>
internal static class TempoSpans
{
    private const int DefaultBpm = 120;
    private const int StepsPerBeat = 4;
    private const int DefaultBeats = 4;

    /// <summary>Returns the spans of a flat chart. Notes with a tempo are marks, and the tempo is interpolated linearly between two marks.</summary>
    public static List<BPMInfo> FromMarks(List<BoxBaseData> notes, int bpm)
    {
        var spans = new List<BPMInfo>();
        foreach (var mark in notes.Where(note => note.bpm > 0))
        {
            var before = spans.Count > 0 ? spans[^1] : new(0, 0, bpm, bpm);
            var span = new BPMInfo(before.endTime, mark.start_time, before.toBpm, mark.bpm)
            {
                beatBpm = before.toBpm,
                curStepAtStartTime = before.curStepAtEndTime,
                curBeatAtStartTime = before.curBeatAtEndTime,
            };
            var (steps, beats) = Count(span);
            span.curStepAtEndTime = span.curStepAtStartTime + steps;
            span.curBeatAtEndTime = span.curBeatAtStartTime + beats;
            spans.Add(span);
        }

        if (spans.Count > 0)
        {
            var last = spans[^1];
            spans.Add(new(last.endTime, BPMInfo.OpenEnd, last.toBpm, last.toBpm)
            {
                curStepAtStartTime = last.curStepAtEndTime,
                curBeatAtStartTime = last.curBeatAtEndTime,
                curStepAtEndTime = BPMInfo.OpenEnd,
                curBeatAtEndTime = BPMInfo.OpenEnd,
            });
        }

        return spans;
    }

    /// <summary>Returns the tempo at the start of a song.</summary>
    /// <param name="written">Tempo in the chart; 0 if there is none.</param>
    public static int BaseBpm(float written) => written < 1 ? DefaultBpm : (int)written;

    /// <summary>
    /// Returns the spans of a chart in sections. A span begins with the section that changes the
    /// tempo, and has the new tempo in <see cref="BPMInfo.toBpm"/>.
    /// </summary>
    public static List<BPMInfo> FromSections(Level song)
    {
        var spans = new List<BPMInfo>();
        int bpm = BaseBpm(song.bpm), steps = 0, beats = 0;
        float time = song.start;
        foreach (var section in song.notes)
        {
            if (section.sectionBeats <= 0)
                section.sectionBeats = DefaultBeats;
            if (section.changeBPM && section.bpm > 0 && (section.bpm != bpm || time < 0))
            {
                spans.Add(new(time, time, bpm, section.bpm) { curStepAtStartTime = steps, curBeatAtStartTime = beats });
                bpm = section.bpm;
            }

            time += 60f / bpm * section.sectionBeats;
            if (spans.Count > 0)
                spans[^1].endTime = time;
            beats += section.sectionBeats;
            steps += section.sectionBeats * StepsPerBeat;
        }

        if (spans.Count > 0 && spans[0].startTime > 0)
            spans.Insert(0, new(0, spans[0].startTime, 0, spans[0].fromBpm));
        if (spans.Count > 0)
            spans[^1].endTime = BPMInfo.OpenEnd;   // the music goes on after the last section
        for (int i = 0; i < spans.Count; i++)
        {
            spans[i].curStepAtEndTime = i + 1 < spans.Count ? spans[i + 1].curStepAtStartTime : BPMInfo.OpenEnd;
            spans[i].curBeatAtEndTime = i + 1 < spans.Count ? spans[i + 1].curBeatAtStartTime : BPMInfo.OpenEnd;
        }

        return spans;
    }

    private static (int Steps, int Beats) Count(BPMInfo span)
    {
        float length = (span.endTime - span.startTime) * span.fromBpm;
        return ((int)(length / 15), (int)(length / 60));
    }
}
