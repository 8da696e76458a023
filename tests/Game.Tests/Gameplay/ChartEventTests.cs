/*
 * Tests how events of a chart reach their listeners, by a note or by time. The dispatcher answers
 * notes with the first listener that matches, while a DataEventHandler, set up by Serve, fires
 * events at a second, step or beat, or reads them from a stage's files. Both need the static
 * GameController.THIS for the tempo or the play, so the constructor puts a bare one there and
 * Dispose removes it after each test.
 */
using Engine;
using Qel;
using Xunit;

namespace LanternBeat.Gameplay;

public sealed class ChartEventTests : IDisposable
{
    private const float Frame = 1 / 60f;

    private readonly TestScene scene = new();
    private readonly Qel.EventHandler dispatcher;

    public ChartEventTests()
    {
        dispatcher = scene.Add<Qel.EventHandler>();
        // At 120 beats per minute a beat lasts 0.5 seconds and a step, a quarter of it, 0.125. So
        // step 10 is due at 1.25 seconds and beat 4 at 2.
        GameController.THIS = new() { musicController = new() { bpm = 120 } };
    }

    /// <summary>
    /// The field is static and would otherwise still hold this bare controller when other tests
    /// run.
    /// </summary>
    public void Dispose() => GameController.THIS = null!;

    [Fact]
    public void TheFirstListenerThatMatchesAnswers()
    {
        int touched = 0, spawned = 0;
        // Lane -2 matches any lane, here lane 2.
        var anyLane = new NoteEventItem(-2, "Hurt", "x", null, null, null, true, -1, NoteEventKind.TOUCHED_NOTE, -1, -1);
        var late = new NoteEventItem(3, "", "x", null, null, null, false, -1, NoteEventKind.GENERATE_NOTE, -1, -1) { delayTime = 0.5f, ignoreGenerateNote = true };
        anyLane.onTrigger.Add(() => touched++);
        late.onTrigger.Add(() => spawned++);
        // anyLane is listed twice on purpose: one touch must still count once, as the first match
        // ends the search.
        dispatcher.AppendNoteEventListener([anyLane, late, anyLane]);

        Assert.True(dispatcher.HandleEvent(NoteEventKind.TOUCHED_NOTE, new(2, "Hurt", true)));
        // The type is compared with regard to case, and the two calls after this show that the
        // flag and the kind must match as well.
        Assert.False(dispatcher.HandleEvent(NoteEventKind.TOUCHED_NOTE, new(2, "hurt", true)));
        Assert.False(dispatcher.HandleEvent(NoteEventKind.TOUCHED_NOTE, new(2, "Hurt", false)));
        Assert.False(dispatcher.HandleEvent(NoteEventKind.NONE, new(2, "Hurt", true)));
        // The answer comes at once, although the trigger itself waits for the delay of 0.5
        // seconds.
        Assert.True(dispatcher.HandleEvent(NoteEventKind.GENERATE_NOTE, new(3, "", false)));
        Assert.Equal((1, 0), (touched, spawned));

        scene.Run(0.6f);
        Assert.Equal(1, spawned);
    }

    [Fact]
    public void ListenersKeepTheirMomentsInOrder()
    {
        // The 2 given here is a first start time, so it appears among the sorted ones below. A
        // moment added twice is kept once.
        var listener = new NoteEventItem(-1, "t", " Screen Shake", "a ", null, "c", true, 2, NoteEventKind.DATA_MUSIC_TRIGGER, 0, 0);
        foreach (int moment in new[] { 3, 0, 1, 3 })
        {
            listener.AddStartTime(moment);
            listener.AddStep(moment);
        }

        // NaN can't be put in order and must be left out.
        listener.AddStartTime(float.NaN);
        listener.BuildNoteTag();

        Assert.Equal([0, 1, 2, 3], listener.startTimes);
        // Step 0 is dropped, both the one given at creation and the one added, whereas 0 is a
        // valid start time.
        Assert.Equal([1, 3], listener.curSteps);
        // The parts are trimmed one by one and joined by underscores; the null part stays as an
        // empty place between two of them.
        Assert.Equal(("Screen Shake_a__c", NoteTriggerType.None), (listener.noteTag, listener.triggerType));
        Assert.Equal(NoteTriggerType.Change_Character, new NoteEventItem(0, "", "Change Character", "", "", "", true, 0, 0, 0, 0).triggerType);
    }

    [Theory]
    [InlineData(3, -1, -1, 3f)]
    [InlineData(-1, 10, -1, 1.25f)]
    [InlineData(-1, -1, 4, 2f)]
    public void EveryEventFiresInTheFrameInWhichItIsReached(float seconds, int step, int beat, float due)
    {
        var service = Serve(new NoteEventItem(-1, "t", "x", "", "", "", true, seconds, NoteEventKind.DATA_MUSIC_TRIGGER, step, beat));
        var only = Assert.Single(service.listNoteEventsDataRuntime);

        float time = 0;
        // The limit of 10 seconds ends the loop if the event never fires, and the range below then
        // fails.
        while (!only.isTrigger && time < 10)
            service.TriggerEvent(time += Frame);

        Assert.InRange(time, due - 0.001f, due + Frame);
        Assert.Null(service.GetNextEvent());
    }

    [Fact]
    public void ReadsTheStagesFilesOnlyIfItsListenersNameNoMoments()
    {
        // Times in the files are milliseconds, so 2000 becomes 2 seconds. An event of the list
        // with a fourth value keeps it as JSON, quotes included.
        var sections = new TextAsset("a", """{"song":{"notes":[{"sectionNotes":[]},{"mustHitSection":true,"sectionNotes":[[2000,-1,"Flash","B",3]]}]}}""");
        var list = new TextAsset("b", """{"song":{"events":[[1500,[["A","B","C"],["D","E","F","G"]]]]}}""");

        var service = Serve(new NoteEventItem { noteTag = "A-B-C" }, sections, list, new TextAsset("c", "if curBeat == 2 then\ncameraShake('camGame', 0.1, 1)\nend"), new TextAsset("d", "{"));

        Assert.Equal([("Flash", 2, ""), ("A-B-C", 1.5f, ""), ("D-E-F", 1.5f, "\"G\""), ("Screen Shake- 0.1- 1", -1f, "")],
            service.listNoteEventsDataRuntime.Select(e => (e.tag, e.startTime, e.eventData3)));

        // Events up to 1.5 seconds count as done, also the script's at beat 2, which is second 1.
        // Flash at 2 seconds remains.
        service.SkipEventToTime(1.5f);
        Assert.Equal(["Flash"], service.listNoteEventsDataRuntime.Where(e => !e.isTrigger).Select(e => e.tag));
    }

    /// <summary>
    /// Adds a handler with one listener and the given files, and lets a frame pass so that it has
    /// its events. With a broken file, it also checks that a failed reading leaves the number of
    /// events as it was.
    /// </summary>
    private DataEventHandler Serve(NoteEventItem listener, TextAsset? sections = null, TextAsset? list = null, TextAsset? script = null, TextAsset? broken = null)
    {
        var service = scene.Add<DataEventHandler>(service =>
        {
            service.listNoteEvents.Add(listener);
            (service.asset, service.eventJsonV2, service.eventLua) = (sections, list, script);
        });
        scene.Step();
        if (broken is not null)
        {
            int count = service.listNoteEventsDataRuntime.Count;
            (service.asset, service.eventJsonV2, service.eventLua) = (broken, broken, null);
            service.ExportNoteEventDataFromJson();
            Assert.Equal(count, service.listNoteEventsDataRuntime.Count);
        }

        return service;
    }
}
