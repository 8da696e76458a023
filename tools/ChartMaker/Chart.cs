/*
 * Builds the parts of both singers at one difficulty and turns them into JSON sections. The
 * constructor does the musical work: it thins out each singer's notes, gives them lanes and
 * doubles some. The conversion then walks the bars in order and carries the tempo and the singer's
 * turn from one bar to the next.
 */
using System.Text.Json.Nodes;

namespace ChartMaker;

/// <summary>Parts of both singers at one difficulty.</summary>
internal sealed class Chart
{
    private readonly SungSong song;
    private readonly Difficulty difficulty;
    private readonly Bars bars;

    public Chart(SungSong song, Difficulty difficulty)
    {
        (this.song, this.difficulty, bars) = (song, difficulty, new(song));
        // Make reads the fields, so they have to be set before these two calls.
        Player = Make(isPlayer: true);
        Opponent = Make(isPlayer: false);
    }

    public List<ChartNote> Player { get; }

    public List<ChartNote> Opponent { get; }

    /// <summary>Returns the chart in the format of the game. Each bar is a section, or two if both singers sing in it.</summary>
    public JsonObject ToJson()
    {
        var sections = new JsonArray();
        bool isPlayerTurn = false;
        int tempo = bars.All[0].Bpm;
        for (int i = 0; i < bars.All.Count; i++)
        {
            var bar = bars.All[i];
            var (ours, theirs) = (InBar(Player, i), InBar(Opponent, i));
            if (ours.Count > 0 && theirs.Count > 0)
            {
                // The halves must add up to the whole bar: 3 beats become 1 and 2. The second
                // section gets the bar's own tempo, so a change is announced only once.
                sections.Add(Section(bar, bar.Beats / 2, true, ours, tempo));
                sections.Add(Section(bar, bar.Beats - bar.Beats / 2, false, theirs, bar.Bpm));
            }
            else
            {
                // A bar without notes keeps the turn as it was. Shared bars don't alter it, and
                // the opponent has it at first.
                isPlayerTurn = ours.Count > 0 || (theirs.Count == 0 && isPlayerTurn);
                sections.Add(Section(bar, bar.Beats, isPlayerTurn, isPlayerTurn ? ours : theirs, tempo));
            }

            tempo = bar.Bpm;
        }

        return new()
        {
            ["song"] = new JsonObject
            {
                ["song"] = song.Title,
                ["bpm"] = bars.All[0].Bpm,
                ["speed"] = difficulty.Speed,
                ["needsVoices"] = "true",
                ["notes"] = sections,
            },
        };
    }

    private static JsonObject Section(Bar bar, int beats, bool isPlayer, List<ChartNote> notes, int tempoBefore)
    {
        var section = new JsonObject { ["sectionBeats"] = beats, ["mustHitSection"] = isPlayer };
        if (bar.Bpm != tempoBefore)
            (section["changeBPM"], section["bpm"]) = (true, bar.Bpm);
        section["sectionNotes"] = new JsonArray([.. notes.Select(note =>
            new JsonArray(Milliseconds(note.Time), note.Lane, Milliseconds(note.Hold), "", note.Pitch))]);
        return section;
    }

    private static double Milliseconds(double seconds) => Math.Round(seconds * 1000, 1);

    /// <summary>
    /// IndexAt yields exactly one bar for each time, so no note is lost or written twice, even if
    /// rounding puts it just before a bar line.
    /// </summary>
    private List<ChartNote> InBar(List<ChartNote> notes, int bar) => notes.FindAll(note => bars.IndexAt(note.Time) == bar);

    private List<ChartNote> Make(bool isPlayer)
    {
        // The lane of a double is computed from the lane of its note, so doubles come last.
        var picked = new NotePicker(difficulty, bars, song.Onsets, song.Notes.FindAll(note => note.IsPlayer == isPlayer)).Pick();
        return new Doubles(difficulty).Add(new LanePicker(difficulty).Pick(picked));
    }
}
