/*
 * Sends chart events and time triggers through a running play and checks what they do to flashes,
 * cameras, singers and scroll speed. Events arrive in two ways: DataEventHandler fires those whose
 * time has come, and ChartActions.HandleEvent carries out a single one at once. Most effects take
 * time, so the scene has to run on before a result is read. The camera test is one long sequence
 * in which each step starts from the state that the previous one left.
 */
using System.Numerics;
using Engine;
using LanternBeat.Core;
using Qel;
using Xunit;

namespace LanternBeat.Gameplay;

public class StageEventTests
{
    /// <summary>Flashes make some people ill.</summary>
    [Theory]
    [InlineData(true, 1)]
    [InlineData(false, 0)]
    public void FlashesComeOnlyToWhoWantsThem(bool areWanted, int expected)
    {
        var play = new TestPlay(chart: TestPlay.Notes((0, 60, 0)));
        Settings.isFlashLightEnable = areWanted;
        int flashes = 0;
        // An event needs two halves: this item holds what to trigger, and the runtime entry below
        // holds when. They agree in -1, "light" and "Flash Light". The entry starts at 1, so
        // TriggerEvent(2) finds it due.
        var flash = new NoteEventItem(-1, "light", "Flash Light", "", "", "", true, 1, NoteEventKind.DATA_MUSIC_TRIGGER, -1, -1);
        flash.onTrigger.Add(() => flashes++);
        Qel.EventHandler.ins!.noteEvents.Add(flash);
        DataEventHandler.ins!.listNoteEventsDataRuntime.Add(new(-1, "light", "Flash Light", "", "", "", startTime: 1, mustHitSection: true));

        DataEventHandler.ins.TriggerEvent(2);
        Preferences.Close();

        Assert.Equal(expected, flashes);
    }

    [Fact]
    public void TriggersFireOnceByTheTimeOfTheSongAndCornersFollowTheWindow()
    {
        var play = new TestPlay("goldfish", bot: true);
        int fired = 0;
        var corner = new SceneObject("Corner", play.Controller.mapData!.Object);
        var action = corner.Add<LogicTrigger>(t => t.OnTrigger.Add(() => fired++));
        // Due at 2 s: it hasn't fired at 1.9 s, and by 5 s it has fired once, although the time
        // has been past 2 s for many frames.
        corner.Add<TimeMusicTrigger>(t => (t.timeTrigger, t.listTrigger) = (2, [action]));
        corner.Add<WorldObjectPositionController>(c => c.anchor = ScreenAnchor.TOP_LEFT);
        var seen = Seen();
        play.Scene.Resize(1500, 1000);
        Assert.True(Seen().X < seen.X);

        play.Until(() => play.Music.HeardTime > 1.9, 20);
        Assert.Equal(0, fired);
        play.Until(() => play.Music.HeardTime > 5, 20);
        Assert.Equal(1, fired);

        // Runs 0.1 s before reading, so that the corner can follow a window that has just changed
        // its size.
        Vector3 Seen()
        {
            play.Scene.Run(0.1f);
            return corner.Position;
        }
    }

    [Fact]
    public void ChartsMoveCamerasSingersAndSpeed()
    {
        var play = new TestPlay(bot: true);
        var controller = play.Controller;
        DataEventHandler.ins?.listNoteEventsDataRuntime.Clear();   // events of the song itself would disturb the test
        play.Scene.Run(3);   // until the camera has reached its usual distance
        float view = controller.stageCamera.UsualSize;
        float speed = controller.boxSpeed;

        // A zoom of 2 shows half as much, so the size of the camera becomes view / 2.
        Happens(NoteTriggerType.Set_Cam_Zoom, "2", "0.1");
        Assert.Equal(view / 2, controller.mapCamera.size, 3);
        // Neither a zoom of 0 nor the added zoom of 1 may leave a trace: the size is still view /
        // 2 after the second that each gets.
        Happens(NoteTriggerType.Set_Cam_Zoom, "0", "0.1");
        Happens(NoteTriggerType.Add_Camera_Zoom, "1", "", "0.1");
        Assert.Equal(view / 2, controller.mapCamera.size, 3);

        Happens(NoteTriggerType.Add_Camera_Zoom, "0.1", "", "0.2");   // goes back to where it was
        Assert.Equal(view / 2, controller.mapCamera.size, 3);

        var stage = controller.mapData!.Object;
        var (place, scale) = (stage.LocalPosition, stage.LocalScale);
        controller.stageCamera.Shake("0.3, 0.5", "0.3, 0.5", position: true, rotation: true, scale: true);
        play.Scene.Run(0.1f);
        Assert.NotEqual(place, stage.LocalPosition);
        // Starts 0.1 s into the first shake, while the stage is displaced. The stage must come to
        // rest where it stood before the first shake, not where the second one found it.
        controller.stageCamera.Shake("0.3, 0.5", "", position: true, rotation: true, scale: true);
        play.Scene.Run(0.5f);
        Assert.Equal((place, scale, 0), (stage.LocalPosition, stage.LocalScale, stage.LocalRotation.Z));

        foreach (string factor in new[] { "0", "-1", "fast", "" })   // nothing would ever arrive
            Happens(NoteTriggerType.Change_Scroll_Speed, factor, "");
        // Would bring the speed down to exactly 0, so it is refused like the factors above.
        controller.AddScrollSpeed(-speed, 0);
        Assert.Equal(speed, controller.boxSpeed);
        Happens(NoteTriggerType.Change_Scroll_Speed, "1.5", "0.5");
        Assert.Equal(speed * 1.5f, controller.boxSpeed, 3);

        float notesView = controller.mainCamera.HalfHeight;
        controller.stageCamera.ShowNotes(notesView / 2, 0);
        // With the effects off, TakeSettings has to undo both the zoom of the stage and the halved
        // view of the notes, and the zoom event after it must change nothing.
        Settings.IsCameraEffectEnable = false;
        controller.TakeSettings();
        Happens(NoteTriggerType.Set_Cam_Zoom, "1.5", "0.1");
        Assert.Equal((view, notesView), (controller.mapCamera.size, controller.mainCamera.HalfHeight));

        ChartActions.HandleEvent(controller, new() { triggerType = NoteTriggerType.Play_Animation, mappingEventData1 = "Hey", mappingEventData2 = "bf" });
        Assert.Equal("Hey", controller.mapData!.CurrentMyPlayer!.curAnim);

        // Runs a full second after the event, longer than the times of 0.1 to 0.5 s given above,
        // so the assertions see the finished effect.
        void Happens(NoteTriggerType what, string first, string second, string third = "")
        {
            ChartActions.HandleEvent(controller, new() { triggerType = what, noteTag = "", mappingEventData1 = first, mappingEventData2 = second, mappingEventData3 = third });
            play.Scene.Run(1);
        }
    }
}
