/*
 * Checks which notes reach the field, how they look, whose they are and how they are hit.
 * TestPlay.Notes builds charts from lane, start and length in seconds, and with bot: true the
 * notes are played without input. Several tests change the play between its creation and the
 * moment when notes appear, so the order of their first lines matters. Lengths on the field are
 * seconds times boxSpeed, which is how Collect turns them back into time.
 */
using Engine;
using LanternBeat.Chart;
using LanternBeat.Core;
using LanternBeat.Menus;
using Xunit;

namespace LanternBeat.Gameplay;

public class NoteFieldTests
{
    [Fact]
    public void NotesThatNobodyCouldHitApartAreLeftOut()
    {
        var play = new TestPlay(bot: true, chart: TestPlay.Notes(
            (0, 2, 0), (0, 2.005f, 0),      // nearly the same
            (1, 3, 1), (1, 3.5f, 0),        // a tap inside a hold
            (2, 5, 1), (2, 5.6f, 1),        // a hold that begins inside another, which gives way
            (3, 5, 0)));                    // a chord
        // Second 7 lies past the end of the last hold at 5.6 + 1 = 6.6.
        var made = Collect(play, 7);

        // Two notes are gone: the one at 2.005 and the tap at 3.5 inside the hold. The numbers
        // follow the time, so the chord's note at 5 comes before the hold at 5.6.
        Assert.Equal([(0, 2), (1, 3), (2, 5), (3, 5), (2, 5.6f)], made.Select(note => (note.Lane, note.Start)));
        // The hold from 5 to 6 ends where the next one in its lane begins, after 5.6 - 5 = 0.6
        // seconds. The hold in lane 1 keeps its full second.
        Assert.Equal(0.6f, made[2].Seconds, 2);
        Assert.Equal(1, made[1].Seconds, 2);
    }

    /// <summary>With a shorter delay notes come earlier, which must not put them past the line.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void NoNoteIsMissedWhileThePlayerSetsTheDelay(bool byOtherDevice)
    {
        var play = new TestPlay(chart: TestPlay.Notes((0, 3, 0)));
        AudioOutputDevice.Choose("bluetooth");
        Settings.SetTimeNoteDelay(400, "bluetooth");
        play.Controller.TakeSettings();
        // With 400 ms of delay the note of second 3 is still coming at 3.2. Without the delay it
        // would already be 0.2 seconds late.
        play.Until(() => play.Music.HeardTime >= 3.2f, 10);

        play.Controller.PauseGame();
        if (byOtherDevice)
        {
            // The delay is stored for each device, so changing to another one drops the 400 ms
            // just as setting them to 0 does.
            AudioOutputDevice.Choose("");
            play.Controller.OnAudioConfigurationChanged(deviceChanged: true);
        }
        else
        {
            Settings.SetTimeNoteDelay(0, "bluetooth");
            play.Controller.TakeSettings();
        }

        play.Controller.ResumeGame();
        play.Tap(TestPlay.Keys[0], 3);

        Assert.Equal((1, 0), (play.Controller.perfectCount, play.Controller.missCount));
    }

    /// <summary>
    /// The stage moves to make room for the lanes and the numbers. Its singers must still be seen.
    /// With setting 3, an old value has the line higher than is possible today.
    /// </summary>
    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    [InlineData(3)]
    public void FacesAreSeenWhereverTheTapLineIs(int setting)
    {
        var play = new TestPlay("patchwork-dragon", bot: true);
        Settings.CustomTapAreaPosition = 0;
        Settings.TapAreaPositionSetting = setting;
        play.Controller.TakeSettings();
        play.Scene.Run(1);

        var (stage, numbers) = (play.Controller.mapData!, play.Controller.gameUI.textInfo!.Object);
        // The lower edge of the numbers: their middle less half their height.
        float free = TestScene.Middle(numbers).Y - numbers.Size.Y / 2;
        foreach (var singer in new[] { stage.CurrentMyPlayer, stage.CurrentOpPlayer, stage.CurrentCompanionPlayer })
        {
            var body = singer!.spriteRenderer!.Bounds;
            // Four fifths of the way up the body stands for the face. A body from 0 to 5 has it at
            // 4.
            float brow = float.Lerp(body.Min.Y, body.Max.Y, 0.8f);
            Assert.InRange(play.Controller.mapCamera.ToScreen(new(0, brow, 0)).Y, 0, free);
        }
    }

    /// <summary>Stages may draw notes of one tag in several ways, and call them what they like.</summary>
    [Fact]
    public void SpecialNotesLookAsTheirRulesSay()
    {
        var play = new TestPlay(bot: true, chart: chart =>
        {
            TestPlay.Notes((0, 2, 0), (1, 2.1f, 0), (2, 2.2f, 1), (3, 2.3f, 1), (3, 9, 0))(chart);
            for (int i = 0; i < 4; i++)
                chart.boxes[i].note_tag = "belong";
            // The outer play can't be used within its own initializer, so the controller is
            // reached through the static THIS.
            var play = GameController.THIS!;
            SceneObject tap = play.boxSquareTemplate, hold = play.boxSquareLongTemplate;
            play.mapData!.noteMappingData = new()
            {
                listNotePrefab =
                [
                    new() { id = 0, tag = "belong", noteObject = Named("Moon", tap), noteObjectLong = hold },
                    new() { id = 1, tag = "belong", noteObject = Named("Star", tap), noteObjectLong = hold },
                    new() { id = 2, tag = "belong", noteObject = Named("Sun", tap), noteObjectLong = Named("Ray", hold) },
                    new() { id = 3, tag = "belong", noteObject = Named("Sun", tap), isShortNoteOnly = true },
                ],
            };
        });

        play.Until(() => play.Music.HeardTime > 1.8, 9);
        // Lane, order and rule id are the same number here. The third note is a hold and takes the
        // long look of its rule. The fourth has a length too, but its rule allows short notes
        // only, so it becomes a tap.
        Assert.Equal([("Moon", false), ("Star", false), ("Ray", true), ("Sun", false)],
            play.Controller.fieldNotes.OrderBy(note => note.boxID).Select(note => (note.Object.Name, note.IsLongNote)));
        play.Until(() => play.Music.HeardTime > 4, 9);
        Assert.Equal((4, 0), (play.Controller.perfectCount, play.Controller.missCount));

        static SceneObject Named(string name, SceneObject look)
        {
            // A renamed copy shows by its name which rule a note was made from. It is inactive, so
            // the pattern itself isn't on the field.
            var copy = look.Clone(null, active: false);
            copy.Name = name;
            return copy;
        }
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void TheOpponentsNotesAreSeenByWhoWantsThem(bool areWanted)
    {
        var play = new TestPlay(chart: chart =>
        {
            TestPlay.Notes((0, 3, 0), (3, 60, 0))(chart);
            // This gives the first note to the opponent. The setting is changed before the note is
            // created, as isShowNote is read right after that.
            chart.boxes[0].mustHitSection = false;
        });
        Settings.isDisplayOpNote = areWanted;
        play.Until(() => play.Controller.noteMaker.lastCreatedNote is not null, 9);
        Preferences.Close();

        Assert.Equal(areWanted, play.Controller.noteMaker.lastCreatedNote!.isShowNote);
    }

    /// <summary>Seeking back or playing again must not change the sides again.</summary>
    [Fact]
    public void SidesStaySwappedHoweverOftenASongIsPlayed()
    {
        var play = new TestPlay(bot: true, chart: TestPlay.Notes((0, 2, 0), (1, 3, 0), (2, 4, 0), (3, 9, 0)));
        LevelController.ins.isSwapCharacter = true;

        for (int round = 0; round < 3; round++)
        {
            // The notes at 2, 3 and 4 have passed by 4.5, and that at 9 is still to come. A second
            // swap in a later round would give them to the bot and raise perfectCount.
            play.Until(() => play.Music.HeardTime > 4.5, 10);
            Assert.Equal((0, 0), (play.Controller.perfectCount, play.Controller.missCount));   // all are the opponent's
            play.Controller.SeekToTime(1);
        }

        LevelController.ins.isSwapCharacter = false;
        play.Until(() => play.Music.HeardTime > 4.5, 10);
        Assert.Equal(3, play.Controller.perfectCount);
    }

    /// <summary>Two players only need a second side of the field, turned upside down for the person opposite.</summary>
    [Fact]
    public void TwoCanPlayEachWithFingersAndKeysOfTheirOwn()
    {
        var play = new TestPlay("goldfish");
        play.Reload();
        var opposite = play.Scene.Add("Gameplay/Play/PlayField");
        opposite.LocalRotation.Z = 180;
        (play.Controller.otherSide, play.Controller.isTwoDornelMode) = (opposite.Need<FieldSide>(), true);
        play.Load(() => play.Controller.isLevelLoaded && play.Music.CanStartGame());
        TestPlay.Notes((0, 2, 0), (1, 3, 1), (3, 9, 0))(play.Music.levelData);
        // Inserted at index 1, these two keep the chart in order of time: 2, 2.5, 2.8, 3, 9. They
        // are the notes of the other side.
        play.Music.levelData.boxes.InsertRange(1, [new() { note_id = 0, start_time = 2.5f }, new() { note_id = 1, start_time = 2.8f, length = 1 }]);
        List<(bool IsOther, int Lane)> hits = [];
        play.Controller.onTouchBox += note => hits.Add((note!.side == play.Controller.otherSide, note.lane));
        play.Until(play.Controller.isPlaying, 30);

        play.Tap(Key.J, 2);   // not this player's note
        play.Tap(Key.A, 2);
        play.Tap(Key.J, 2.5);
        play.Press(Key.Down, isDown: true, 2.8);
        play.Press(Key.S, isDown: true, 3);
        play.Press(Key.Down, isDown: false, 3.5);
        // The other side let go of its hold at 3.5, and the one begun with S at 3 is still held.
        // Releasing on one side must not end the hold of the other.
        Assert.Single(play.Controller.fingers.heldNotes);
        play.Scene.Move(TouchPhase.Began, new(100, 700));

        // The first press of J and the touch at the end have left no hit in the list.
        Assert.Equal([(false, 0), (true, 0), (true, 1), (false, 1)], hits);
    }

    /// <summary>An operator can change the size of notes. Their times must stay those of the song.</summary>
    [Fact]
    public void SmallerNotesAreHeldForAsLong()
    {
        GameConfig.NOTE_SCALE_RATIO = 0.8f;
        try
        {
            var play = new TestPlay(chart: TestPlay.Notes((0, 2, 2), (1, 9, 0)));
            play.Until(() => play.Controller.noteMaker.lastCreatedNote is not null, 9);
            var note = play.Controller.noteMaker.lastCreatedNote!;

            Assert.Equal(0.8f, note.Object.LocalScale.X);
            // The length on the field is that of 2 seconds whatever the scale. The line is
            // therefore drawn longer inside the scaled note: 2 / 0.8 = 2.5 seconds' worth.
            Assert.Equal(2 * play.Controller.boxSpeed, note.sizeY, 1e-3f);
            Assert.Equal(note.sizeY, note.line!.size.Y * note.Object.LocalScale.Y, 1e-3f);
        }
        finally
        {
            // The ratio is static, so it is put back even if an assertion fails.
            GameConfig.NOTE_SCALE_RATIO = 1;
        }
    }

    [Theory]
    [InlineData("", -1, 0.5f, 5)]
    [InlineData("", 0, 0.5f, 4)]
    [InlineData("", 1, 9, 2)]
    [InlineData("hurt", -1, 9, 2)]
    public void PoolsAreAsLargeAsTheDensestMoment(string tag, int filter, float gap, int expected)
    {
        // Four untagged notes start within half a second, from 0 to 0.4, and the expected 5 is one
        // more than that. Filter 0 leaves out the hold and gives 3 + 1, filter 1 counts the hold
        // alone and gives 1 + 1, as does the single "hurt" note.
        var chart = new LevelData { boxes = [Note(0), Note(0.2f), Note(0.3f, length: 0.4f), Note(0.4f), Note(2), Note(2.1f, tag: "hurt")] };

        Assert.Equal(expected, new TestMusic(chart).GetMaxNoteByTag(tag, filter, gap));
    }

    private static BoxBaseData Note(float start, float length = 0, string tag = "") => new() { start_time = start, length = length, note_tag = tag };

    /// <summary>The notes that appear, with the seconds that each hold lasts in the end.</summary>
    private static List<(int Lane, float Start, float Seconds)> Collect(TestPlay play, float until)
    {
        // The entry of a note is overwritten in each frame, so the last length stays, also for a
        // hold that is cut short after it has appeared.
        var seen = new Dictionary<int, (int, float, float)>();
        while (play.Music.HeardTime < until)
        {
            play.Scene.Step(play.Frame);
            foreach (var note in play.Controller.fieldNotes)
                seen[note.boxID] = (note.lane, note.noteStartTime, note.sizeY / play.Controller.boxSpeed);
        }

        return [.. seen.OrderBy(note => note.Key).Select(note => note.Value)];
    }

    /// <summary>
    /// Puts a chart in place without a scene or sound, which is enough for counting notes.
    /// </summary>
    private sealed class TestMusic : MusicController
    {
        public TestMusic(LevelData chart) => levelData = chart;
    }
}
