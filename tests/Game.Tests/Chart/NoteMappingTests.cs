/*
 * Checks what a NoteMappingData does to notes: FindItem picks a rule by lane, tag and side, Apply
 * rewrites the note, and GetNoteObject picks the object that shows it. The first two tests fill
 * the mapping's lists by hand, the third reads them from a JSON resource, and the last lets
 * LevelData.Init apply them while it reads a chart.
 */
using Engine;
using LanternBeat.Gameplay;
using Xunit;

namespace LanternBeat.Chart;

public class NoteMappingTests
{
    private readonly NoteMappingData mapping = new();

    [Fact]
    public void RulesOfThePlayComeBeforeThoseOfTheStage()
    {
        // A rule with noteType 2 matches notes with mustHitSection here, and one without a
        // noteType matches the others. Lane -2 stands for any lane, and as mappingId it keeps the
        // lane.
        mapping.list = [new() { id = -2, noteType = 2, mappingId = -2, mappingTag = "stage" }, new() { id = 1, mappingId = 3, mappingNoteType = -1 }];
        // Lane 2 with mustHitSection fits both this rule and the stage's rule for any lane. It
        // comes out as lane 0 with the tag "play", so listRuntime wins, and mappingNoteType 1
        // hands it to the other side.
        mapping.listRuntime = [new() { id = 2, noteType = 2, mappingId = 0, mappingTag = "play", mappingNoteType = 1 }];
        var notes = new[] { (1, true), (2, true), (1, false), (2, false) }.Select(note => new BoxBaseData { note_id = note.Item1, mustHitSection = note.Item2 }).ToList();

        foreach (var note in notes)
            mapping.FindItem(note.note_id, note.note_tag, note.mustHitSection)?.Apply(note);

        // Lane 1 of the other side goes to lane 3 and is skipped because of mappingNoteType -1.
        // Lane 2 there finds no rule, so it stays unmapped.
        Assert.Equal([(1, "stage", true, false, true), (0, "play", false, false, true), (3, "", false, true, true), (2, "", false, false, false)],
            notes.Select(note => (note.note_id, note.note_tag, note.mustHitSection, note.isSkip, note.isMapped)));
    }

    [Fact]
    public void LongNotesHaveLooksOfTheirOwnUnlessTheStageSaysNo()
    {
        SceneObject tap = new("tap"), hold = new("hold");
        mapping.listNotePrefab = [new() { id = 0, noteObject = tap, noteObjectLong = hold, isShortNoteOnly = true }, new() { id = -2, noteObject = tap, noteObjectLong = hold }];

        Assert.Equal(tap, mapping.GetNoteObject(0, "", isPlayerSide: true, isLong: true));
        Assert.Equal(hold, mapping.GetNoteObject(1, "", isPlayerSide: true, isLong: true));
        Assert.Equal(tap, mapping.GetNoteObject(1, "", isPlayerSide: true, isLong: false));
        // No entry has the tag "Hurt", and an entry for any lane does not stand in for any tag.
        Assert.Null(mapping.GetNoteObject(1, "Hurt", isPlayerSide: true, isLong: false));
    }

    [Fact]
    public void AStageNamesItsRulesInAFile()
    {
        _ = new TestScene(
            ("Chart/rules.json", """{"dataOffsetTime":20,"list":[{"id":1,"tag":"Hurt","mappingNoteType":-1}],"listNotePrefab":[{"id":-2,"noteObject":"Chart/Lantern"}]}"""),
            ("Chart/Lantern.xml", "<object/>"));

        var rules = Resources.Load<NoteMappingData>("Chart/rules")!;

        Assert.Equal(-1, rules.FindItem(1, "Hurt", isPlayerSide: true)?.mappingNoteType);
        Assert.Equal("Lantern", rules.GetNoteObject(3, "", isPlayerSide: false, isLong: false)?.Name);
    }

    [Fact]
    public void TheStageMovesNotesOfTheSecondLaneSetToTheOtherSide()
    {
        mapping.isConvertPlayerToOpId4_7 = true;
        mapping.list = [new() { id = 5, noteType = 1, mappingId = 1 }];
        var scene = new TestScene();
        var chart = scene.Add<LevelData>();
        chart.mapData = scene.Add<MapData>(stage => stage.noteMappingData = mapping);

        // The section without mustHitSection counts as false, so its lane 5 becomes lane 1 and
        // stays on that side, while lane 5 of the first section changes sides.
        chart.Init(new TextAsset("test", """{"song":{"notes":[{"mustHitSection":true,"sectionNotes":[[0,3],[1,5]]},{"sectionNotes":[[2,5]]}]}}"""));

        Assert.Equal([(3, true), (1, false), (1, false)], chart.boxes.Select(note => (note.note_id, note.mustHitSection)));
    }
}
