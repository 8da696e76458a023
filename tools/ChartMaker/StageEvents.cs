/*
 * Walks the passages of a song and collects the events that begin with each. Energy below a share
 * of the song's median makes a passage quiet, which switches zoom and light until the song gets
 * louder again. The scroll speed follows the tempo relative to the first one. Passages that change
 * nothing add an accent only if enough time has passed since the last events.
 */
using System.Globalization;
using System.Text.Json.Nodes;

namespace ChartMaker;

/// <summary>Creates the events by which camera, light, scroll speed and companion follow the song. The template Gameplay/Stage/Events reacts to them.</summary>
internal static class StageEvents
{
    private const double ShortestPassage = 4;
    private const double Quiet = 0.6;
    private const int PassagesPerCheer = 4;

    public static JsonObject Make(SungSong song)
    {
        var moments = new JsonArray();
        // Takes the median, so a few very loud passages don't shift it; the song needs at least
        // one passage.
        double usual = song.Passages.Select(passage => passage.Energy).Order().ElementAt(song.Passages.Count / 2);
        bool isQuiet = false;
        double speed = 1, last = 0;
        int count = 0;
        foreach (var (i, passage) in song.Passages.Index())
        {
            double end = i + 1 < song.Passages.Count ? song.Passages[i + 1].Time : song.Length;
            var events = new List<JsonArray>();
            double tempo = song.Tempos.Last(mark => mark.Time <= passage.Time + 0.01).Bpm / song.Tempos[0].Bpm;
            // From 120 to 150 beats per minute the ratio is 1.25, which is limited to 1.2.
            double nextSpeed = Math.Round(Math.Clamp(tempo, 0.8, 1.2), 1);
            if (nextSpeed != speed)
                events.Add(["Change Scroll Speed", Text(speed = nextSpeed), "1"]);

            bool wasQuiet = isQuiet;
            // Only a passage of at least 4 seconds can start the quiet state, but a shorter one
            // can prolong it.
            isQuiet = passage.Energy < Quiet * usual && (isQuiet || end - passage.Time >= ShortestPassage);
            if (isQuiet && !wasQuiet)
                events.AddRange([["Set Cam Zoom", "1.05", "2"], ["Stage Light", "moon", ""]]);
            else if (wasQuiet && !isQuiet)
                events.AddRange([["Set Cam Zoom", "1", "0.4"], ["Stage Light", "lantern", ""], ["Screen Shake", "0.3,0.06", "0.2,0.03"]]);
            else if (passage.Time - last >= ShortestPassage)
                events.Add(["Add Camera Zoom", "0.04", "", "0.5"]);

            // The count rises only if both conditions before it hold, so quiet or hasty passages
            // don't bring the next cheer closer.
            if (!isQuiet && passage.Time - last >= ShortestPassage && ++count % PassagesPerCheer == 0)
                events.Add(["Play Animation", "Hey", "Companion"]);
            if (events.Count == 0)
                continue;
            // Passages without events don't get here, so their time adds up: with passages at 0, 3
            // and 6 seconds, the one at 6 can get an accent.
            last = passage.Time;
            moments.Add(new JsonArray(Math.Round(passage.Time * 1000, 1), new JsonArray([.. events])));
        }

        return new() { ["song"] = new JsonObject { ["events"] = moments } };
    }

    private static string Text(double number) => number.ToString(CultureInfo.InvariantCulture);
}
