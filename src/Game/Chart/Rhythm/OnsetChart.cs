using System.Text.Json.Nodes;
using LanternBeat.Core;

namespace LanternBeat.Chart.Rhythm;

/// <summary>Creates a chart for any music. The loudest onsets on the beat become notes; the higher they sound, the further right their lane.</summary>
internal static class OnsetChart
{
    private const int Lanes = 4;
    private const int BeatsOfBar = 4;
    private const int Neighbours = 6;      // notes before and after a note, to which its pitch is compared
    private const float Intro = 2;         // seconds at the start without notes, so that players can get ready
    private const float Window = 2;        // seconds in which the number of notes is limited
    private const float QuickRepeat = 0.22f;
    private const int LongestRun = 3;

    public static string Write(RhythmData data, GameDifficultMode difficulty)
    {
        // Smallest time between notes in seconds, largest number of notes per second, and scroll speed.
        var (gap, density, speed) = difficulty switch
        {
            GameDifficultMode.easy => (0.4f, 1.7f, 0.9f),
            GameDifficultMode.normal => (0.2f, 3, 1),
            GameDifficultMode.hard => (0.15f, 4.5f, 1.15f),
            _ => (0.11f, 6.5f, 1.3f),
        };
        var tempo = Tempo.Of(data);
        var notes = Pick(data, tempo, gap, (int)(density * Window));
        int[] lanes = FindLanes(data, notes);
        return new JsonObject
        {
            ["song"] = new JsonObject
            {
                ["bpm"] = Math.Round(60 / tempo.Beat),
                ["speed"] = speed,
                ["start"] = tempo.First - tempo.Beat,
                ["notes"] = Bars(data, tempo, notes, lanes),
            },
        }.ToJsonString();
    }

    /// <summary>Returns the indices of the onsets that become notes, in the order of time.</summary>
    private static List<int> Pick(RhythmData data, Tempo tempo, float gap, int most)
    {
        var picked = new SortedList<float, int>();
        double Weight(int onset)
        {
            double onBeat = tempo.Weight(data.onsets[onset]), offBeat = tempo.Weight(data.onsets[onset] + (tempo.Beat / 2));
            return data.sounds[onset].Strength * (1 + Math.Max(onBeat, 0.4 * offBeat));
        }

        var byWeight = Enumerable.Range(0, data.onsets.Count).Where(i => data.onsets[i] >= Intro).OrderByDescending(Weight);
        foreach (int i in byWeight)
        {
            float time = data.onsets[i];
            int near = 0;
            bool isFree = true;
            foreach (float other in picked.Keys)
            {
                float distance = Math.Abs(other - time);
                near += distance < Window / 2 ? 1 : 0;
                isFree &= distance >= gap;
            }

            if (isFree && near < most)
                picked.Add(time, i);
        }

        return [.. picked.Values];
    }

    private static int[] FindLanes(RhythmData data, List<int> notes)
    {
        int[] lanes = new int[notes.Count];
        for (int i = 0, run = 0; i < notes.Count; i++)
        {
            float pitch = data.sounds[notes[i]].Pitch;
            int first = Math.Max(0, i - Neighbours), end = Math.Min(notes.Count, i + Neighbours + 1);
            int below = 0;
            for (int j = first; j < end; j++)
                below += data.sounds[notes[j]].Pitch < pitch ? 1 : 0;
            int lane = Math.Min(Lanes - 1, Lanes * below / (end - first));

            // One thumb can't tap the same lane that fast, or for that long.
            run = i > 0 && lane == lanes[i - 1] ? run + 1 : 0;
            if (run > 0 && (run >= LongestRun || data.onsets[notes[i]] - data.onsets[notes[i - 1]] < QuickRepeat))
                (lane, run) = ((lane + (Lanes / 2)) % Lanes, 0);
            lanes[i] = lane;
        }

        return lanes;
    }

    /// <summary>
    /// Writes a section for each bar. Charts can only have integer tempos, so each bar gets the one that
    /// ends it nearest to its last beat, and rounding errors don't accumulate.
    /// </summary>
    private static JsonArray Bars(RhythmData data, Tempo tempo, List<int> notes, int[] lanes)
    {
        var bars = new JsonArray();
        double now = tempo.First - tempo.Beat, end = now + (BeatsOfBar * tempo.Beat);
        for (int note = 0; note < notes.Count; end += BeatsOfBar * tempo.Beat)
        {
            int bpm = (int)Math.Round(BeatsOfBar * 60 / (end - now));
            now += BeatsOfBar * 60.0 / bpm;
            var played = new JsonArray();
            for (; note < notes.Count && data.onsets[notes[note]] < now; note++)
                played.Add(new JsonArray(Math.Round(data.onsets[notes[note]] * 1000), lanes[note], 0));
            bars.Add(new JsonObject
            {
                ["sectionBeats"] = BeatsOfBar,
                ["mustHitSection"] = true,
                ["changeBPM"] = true,
                ["bpm"] = bpm,
                ["sectionNotes"] = played,
            });
        }

        return bars;
    }
}
