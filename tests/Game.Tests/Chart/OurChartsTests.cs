/*
 * Loads the charts of the listed songs in four difficulties and checks them against limits for
 * playability, for pauses and for agreement with the music. Charts() supplies the rows for the
 * three theories; each row makes a new scene over the game's assets and lets LevelData read the
 * chart. The last test loads the stages instead, and checks that each event of a song has a
 * listener with its tag.
 */
using System.Text.Json;
using Engine;
using LanternBeat.Core;
using LanternBeat.Gameplay;
using Xunit;

namespace LanternBeat.Chart;

/// <summary>Rules that all charts of the game must keep.</summary>
public class OurChartsTests
{
    /// <summary>
    /// Each name is part of three paths: the charts in Level, the music data in Songs and the stage
    /// in maps. A song added here needs all of them, and gets four rows in each theory.
    /// </summary>
    private const string Songs = "badger-drum bell-cat firefly-glade first-lantern goldfish last-spark noodle-singer paper-moon parasol patchwork-dragon puddle-frog rattle-drum slow-boat stone-lion";

    public static TheoryData<string, int, float, float> Charts()
    {
        var charts = new TheoryData<string, int, float, float>();
        foreach (string song in Songs.Split(' '))
            foreach (var (difficulty, density, thumb) in new[] { (0, 2.5f, 0.34f), (1, 4, 0.18f), (2, 6.5f, 0.16f), (3, 9, 0.14f) })
                charts.Add(song, difficulty, density, thumb);
        return charts;
    }

    [Theory]
    [MemberData(nameof(Charts))]
    public void TwoThumbsCanPlayEveryChart(string song, int difficulty, float density, float thumb)
    {
        var chart = new TestScene(Assets.Folder).Add<LevelData>();
        Assert.True(chart.Init(Resources.Load<TextAsset>("Level/" + song + GameUtils.GetDifficultySuffix(difficulty))!));

        foreach (bool isPlayer in new[] { true, false })
        {
            var notes = chart.boxesOriginal.FindAll(note => note.mustHitSection == isPlayer);
            // This also keeps the checks below from passing on an empty list.
            Assert.True(notes.Count > 20);
            Assert.All(notes, note => Assert.InRange(note.note_id, 0, 3));
            // Each note opens a window of just under two seconds, so a note exactly two seconds
            // later is not counted. On easy, 2 * 2.5 allows five notes in it, the first included.
            Assert.All(notes, note => Assert.True(notes.Count(other => other.start_time >= note.start_time && other.start_time < note.start_time + 1.998f) <= 2 * density));
            foreach (var side in notes.GroupBy(note => note.note_id / 2))   // the left thumb has the lanes 0 and 1
                foreach (var (before, after) in side.Zip(side.Skip(1)))
                    Assert.True(after.start_time - before.start_time > thumb && after.start_time - before.end_time > 0.1f, $"{before.start_time} s, {after.start_time} s");
        }
    }

    [Theory]
    [MemberData(nameof(Charts))]
    public void NobodyWaitsLongForANote(string song, int difficulty, float density, float thumb)
    {
        // The shared rows have four values, so the method must take them all, though these limits
        // are the same for each difficulty.
        _ = (density, thumb);
        var chart = new TestScene(Assets.Folder).Add<LevelData>();
        chart.Init(Resources.Load<TextAsset>("Level/" + song + GameUtils.GetDifficultySuffix(difficulty))!);

        var own = chart.boxesOriginal.FindAll(static note => note.mustHitSection);
        Assert.InRange(own[0].start_time, 0, 8);
        // The pause is measured from start to start, so a long note does not shorten it.
        Assert.All(own.Zip(own.Skip(1)), static pair => Assert.InRange(pair.Second.start_time - pair.First.start_time, 0, 6));
    }

    /// <summary>Hits have no sound of their own: singer or band must play at that moment.</summary>
    [Theory]
    [MemberData(nameof(Charts))]
    public void EveryHitIsAnsweredByTheMusic(string song, int difficulty, float density, float thumb)
    {
        _ = (density, thumb);
        var chart = new TestScene(Assets.Folder).Add<LevelData>();
        chart.Init(Resources.Load<TextAsset>("Level/" + song + GameUtils.GetDifficultySuffix(difficulty))!);
        using var music = JsonDocument.Parse(File.ReadAllText(Path.Combine(Assets.Folder, "Songs", song + ".notes.json")));
        // A hit may fall on an onset in the sound or on the start of a note of the melody, so both
        // lists count.
        double[] heard = [.. music.RootElement.GetProperty("onsets").EnumerateArray().Select(static onset => onset.GetDouble()),
            .. music.RootElement.GetProperty("notes").EnumerateArray().Select(static note => note.GetProperty("time").GetDouble())];

        // Notes of both sides are checked, with a tolerance of 2 ms.
        Assert.All(chart.boxesOriginal, note => Assert.Contains(heard, time => Math.Abs(time - note.start_time) < 0.002));
    }

    [Fact]
    public void TheStageAnswersEveryEventOfOurSongs()
    {
        var scene = new TestScene(Assets.Folder);
        foreach (string song in Songs.Split(' '))
        {
            var stage = scene.Add("maps/" + song);
            scene.Step();
            var events = stage.Find<DataEventHandler>()!;

            // Without this, a stage whose events were not read would pass the next check.
            Assert.NotEmpty(events.listNoteEventsDataRuntime);
            Assert.All(events.listNoteEventsDataRuntime, e => Assert.Contains(events.listNoteEvents, listener => listener.noteTag == e.tag));
            // One scene serves all songs, so each stage goes before the next one comes.
            stage.DestroyNow();
        }
    }
}
