/*
 * Builds small charts from text and checks what preparation writes into their notes: which are
 * skipped or combined, which one stands for a group, turns, drawing order and the singer of a
 * voice. Charts.OfNotes reads notes parted by spaces, with start and length in milliseconds around
 * the lane. MainNotes is instead compared with a plain version of its rule on random notes. The
 * last test measures the garbage of a repeated ProcessData.
 */
using Engine;
using LanternBeat.Chart;
using LanternBeat.Core;
using Xunit;

namespace LanternBeat.Gameplay;

public class NotePreparationTests
{
    [Theory]
    [InlineData(GameDifficultMode.easy, "0,0,0 50,1,0 100,2,0 900,3,0", 1, 3)]
    [InlineData(GameDifficultMode.normal, "0,0,0 50,1,0 100,2,0 150,3,0", 2, 4)]
    [InlineData(GameDifficultMode.normal, "0,0,0 50,1,0 100,2,0,Hurt", 0, 0)]
    [InlineData(GameDifficultMode.hard, "0,0,0 50,1,0 100,2,0", 0, 0)]
    public void ThinsOutRunsOfEqualNotesOnLowDifficulties(GameDifficultMode difficulty, string notes, int skipped, int combined)
    {
        notes = notes.Replace(",Hurt", ",\"Hurt\"", StringComparison.Ordinal);

        // The counts must not depend on chance, so they are compared under eight seeds. On normal,
        // four notes 50 ms apart give 2 skipped and 4 combined; a Hurt note in the run, or hard,
        // leaves both at 0.
        for (int seed = 0; seed < 8; seed++)
        {
            Dice.Seed(seed);
            var boxes = Charts.OfNotes(notes, difficulty).boxes;
            Assert.Equal((skipped, combined), (boxes.Count(note => note.isSkip), boxes.Count(note => note.isCombineNote)));
        }
    }

    [Fact]
    public void TheNoteThatEndsLastStandsForThoseHitTogether()
    {
        var boxes = Charts.OfNotes("0,0,0 50,1,1000 100,2,0 200,3,0").boxes;

        Assert.Equal([false, true, false, true], boxes.Select(note => note.isMainNote));
    }

    /// <summary>The rule goes through all notes that are still main notes, in order. Around each, the longest note of its kind becomes the only main note.</summary>
    [Fact]
    public void MainNotesAreThoseThatTheRuleNames()
    {
        const float Window = 0.1f;
        for (int seed = 0; seed < 200; seed++)
        {
            var dice = new Random(seed);
            // Steps of 1/64 s make equal starts common and keep clear of the window's edge: 6/64 =
            // 0.094 lies inside 0.1, 7/64 = 0.109 outside.
            var notes = Enumerable.Range(0, 60).Select(_ => new BoxBaseData
            {
                start_time = dice.Next(100) / 64f, length = dice.Next(3) / 8f, isSkip = dice.Next(4) == 0, mustHitSection = dice.Next(2) == 0, note_tag = dice.Next(2) == 0 ? "" : "x",
            }).OrderBy(static n => n.start_time).ToList();
            var expected = notes.ToDictionary(static n => n, static _ => true);
            // Where reads expected only when the loop reaches a note, so one that an earlier group
            // has ruled out is passed over.
            foreach (var note in notes.Where(n => expected[n]))
            {
                var group = notes.FindAll(n => !n.isSkip && (n.mustHitSection, n.note_tag) == (note.mustHitSection, note.note_tag) && Math.Abs(n.start_time - note.start_time) <= Window);
                // On equal ends MaxBy takes the first, thus the earlier start. A note ruled out
                // before can become main again here.
                foreach (var member in group)
                    expected[member] = member == group.MaxBy(static n => n.end_time);
            }

            new MainNotes().Mark(notes, Window);

            Assert.Equal(notes.Select(n => expected[n]), notes.Select(static n => n.isMainNote));
        }
    }

    [Fact]
    public void CountsTurnsByLongPauses()
    {
        var boxes = Charts.OfNotes("0,0,0 1000,1,0 3000,1,0 5500,2,0 6000,3,0").boxes;

        // The pauses are 1, 2, 2.5 and 0.5 s, and only that of 2.5 s begins a new turn.
        Assert.Equal([0, 0, 0, 1, 1], boxes.Select(note => note.turnIndex));
        Assert.Equal([false, false, true, false, true], boxes.Select(note => note.isLastNoteOfTurn));
    }

    [Fact]
    public void EarlierNotesLieOverLaterOnesOfTheirLane()
    {
        var chart = Charts.OfNotes("0,0,0 1000,0,0 1050,1,0 1100,4,0 1200,0,0 1400,0,0");

        chart.CalculateOffsetSortingOrderForEachNote(10);

        // Lane 4 counts with lane 0. From behind, the note at 1200 gets 0, the one at 1100 gets 1
        // and the one at 1000 gets 2.
        Assert.Equal([0, 2, 0, 1, 0, 0], chart.boxes.Select(note => note.offsetSortingOrder));
    }

    [Fact]
    public void VoicesBelongToTheSingerOfTheNotesNearThem()
    {
        var song = Charts.Load("""{"song":{"bpm":120,"notes":[{"sectionNotes":[[1000,0]]},{"mustHitSection":true,"sectionNotes":[[2000,0]]}]}}""");
        var voices = Charts.OfNotes("""0,0,0,"",50 1000,0,0,"",60 1500,0,0,"",63 2000,0,0,"",70""");
        var stage = new TestScene().Add<MapData>(stage => (stage.voiceBpmDeltaBefore, stage.voiceBpmDeltaAfter) = (0.2f, 0.5f));

        // A second pass must give the same singers and averages as the first.
        for (int pass = 0; pass < 2; pass++)
            voices.PrepareVoiceData(song, stage);

        Assert.Equal([true, false, false, true], voices.boxes.Select(note => note.isPlayerVoice));
        Assert.Equal([false, true, true, false], voices.boxes.Select(note => note.isOpVoice));
        // The player has (50 + 70) / 2 = 60, the opponent (60 + 63) / 2 = 61.5, cut to 61.
        Assert.Equal((60, 61), (voices.averagePlayerMidi, voices.averageOpMidi));
    }

    [Theory]
    [InlineData(30)]
    [InlineData(0)]   // all at the same moment, as only a malicious chart has them
    public void PreparesTenThousandNotesWithoutGarbage(int milliseconds)
    {
        var chart = Charts.OfNotes(string.Join(' ', Enumerable.Range(0, 10_000).Select(i => $"{i * milliseconds},{i % 4},0")), GameDifficultMode.easy);
        // This pass may set up what later ones reuse, so only the repeat is measured.
        chart.ProcessData();

        Assert.InRange(Garbage.Of(chart.ProcessData), 0, 1000);
    }
}
